import { WebFileHandle } from '../../../core/runtime/WebFileHandle';
import { getRuntime } from '../../../core/slots/runtimeSlot';
import { i18n } from '../../../core/texts/i18n';
import type { Plugin } from './Plugin';

/** Lets people add pictures with the toolbar, and all files by dropping them into the text. */
export const image: Plugin = ({ editor, uploads }) => {
  editor.ui.registry.addButton('image', {
    icon: 'image',
    tooltip: i18n.get('editor.field.rich-text.plugin.image.tooltip'),
    onAction: () => {
      getRuntime().requestFiles({ type: 'image' }, (files) => {
        void uploads.uploadFilesWithPlaceholder(files, 'click');
      });
    },
  });

  editor.on('drop', (event) => {
    const files = Array.from(event.dataTransfer?.files ?? [], (file) => new WebFileHandle(file, file.name));
    // Browsers remove a picture that is dropped onto itself.
    const isOntoItself =
      (event.target as Element).matches('img') && event.target === editor.selection.getNode();
    if (!files.length && !isOntoItself) return;
    event.preventDefault();
    if (isOntoItself) return;
    editor.selection.placeCaretAt(event.clientX, event.clientY);
    void uploads.uploadFilesWithPlaceholder(files, 'drop');
  });
};
