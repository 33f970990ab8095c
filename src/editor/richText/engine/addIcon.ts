import type { Editor } from 'hugerte';
import type { LucideIcon } from 'lucide-react';
import { createElement } from 'react';
import { drawMarkup } from './drawMarkup';

/** Lets the buttons of the toolbar show a picture of the icon set. */
export function addIcon(editor: Editor, name: string, Picture: LucideIcon): void {
  const size = { width: 22, height: 22, strokeWidth: 1.75 };
  editor.ui.registry.addIcon(name, drawMarkup(createElement(Picture, size)));
}
