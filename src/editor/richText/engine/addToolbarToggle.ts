import type { Editor } from 'hugerte';
import type { LucideIcon } from 'lucide-react';
import { createElement } from 'react';
import { drawMarkup } from './drawMarkup';

interface ToolbarToggle {
  /** The name of one of the engine's own pictures, or a picture. */
  icon: string | LucideIcon;
  tooltip: string;
  /** Whether the button is lit where the caret is. */
  isActive: (selected: Element) => boolean;
  /** Whether it does anything there. */
  isEnabled?: (selected: Element) => boolean;
  onAction: () => void;
}

/** Adds a button that follows the selection. */
export function addToolbarToggle(editor: Editor, name: string, toggle: ToolbarToggle): void {
  const { icon, tooltip, isActive, isEnabled, onAction } = toggle;
  if (typeof icon !== 'string') {
    const size = { width: 22, height: 22, strokeWidth: 1.75 };
    editor.ui.registry.addIcon(name, drawMarkup(createElement(icon, size)));
  }
  editor.ui.registry.addToggleButton(name, {
    icon: typeof icon === 'string' ? icon : name,
    tooltip,
    onAction,
    onSetup: (button) => {
      const follow = () => {
        const selected = editor.selection.getNode();
        button.setActive(isActive(selected));
        if (isEnabled) button.setEnabled(isEnabled(selected));
      };
      editor.on('NodeChange', follow);
      return () => editor.off('NodeChange', follow);
    },
  });
}
