/*
 * Gives the toolbar a toggle with two uses: on an attachment it edits the title, and elsewhere it
 * asks for files and hands them to the upload. A double click on an attachment leads to the same
 * editing.
 */
import { Paperclip } from 'lucide-react';
import { getRuntime } from '../../../core/slots/runtimeSlot';
import { i18n } from '../../../core/texts/i18n';
import { addToolbarToggle } from '../engine/addToolbarToggle';
import { setAttachmentTitle } from '../media/createMedia';
import { editAttachment } from '../media/editAttachment';
import type { Plugin } from './Plugin';

/** Lets people add files of any kind, and give them a title. */
export const attachment: Plugin = ({ editor, text, uploads }) => {
  const find = (target: EventTarget | null) => (target as Element).closest('.attachment');
  // The card is held until editAttachment hands over a title, and only then does the text change.
  const edit = (card: Element) =>
    editAttachment(card, (title) => text.change(() => setAttachmentTitle(card, title)));

  addToolbarToggle(editor, 'attachment', {
    icon: Paperclip,
    tooltip: i18n.get('editor.field.rich-text.plugin.attachment.tooltip'),
    isActive: (selected) => Boolean(find(selected)),
    onAction: () => {
      const selected = find(editor.selection.getNode());
      if (selected) edit(selected);
      else {
        getRuntime().requestFiles({ type: 'other' }, (files) => {
          void uploads.uploadFilesWithPlaceholder(files, 'click');
        });
      }
    },
  });
  editor.on('dblclick', (event) => {
    const card = find(event.target);
    if (!card) return;
    // Comes after the check, so that a double click elsewhere still marks a word.
    event.preventDefault();
    edit(card);
  });
};
