import type { Editor } from 'hugerte';

interface ToolbarToggle {
  icon: string;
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
  editor.ui.registry.addToggleButton(name, {
    icon,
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
