/*
 * Opens a dialog for the title of a file card and reports the new title, leaving the card itself
 * to the caller. The name and former title are read from the card once, when the dialog opens.
 */
import { useState } from 'react';
import { ChoiceForm } from '../../../content/blocks/dialogs/ChoiceForm';
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { i18n } from '../../../core/texts/i18n';
import { readAttachment } from './createMedia';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.attachment.${key}`);

interface AttachmentDialogProps {
  name: string;
  title: string;
  onSubmit: (title: string) => void;
  onCancel: () => void;
}

function AttachmentDialog({ name, title, onSubmit, onCancel }: AttachmentDialogProps) {
  // The title is just the starting value; typing stays here until the form is submitted, and
  // cancelling drops it.
  const [text, setText] = useState(title);
  return (
    <ChoiceForm heading={say('edit')} onSubmit={() => onSubmit(text.trim())} onCancel={onCancel}>
      <label>
        {say('title')}
        <input type="text" value={text} placeholder={name} onChange={({ target }) => setText(target.value)} />
      </label>
    </ChoiceForm>
  );
}

/** Asks what a file is called in its post or page. */
export function editAttachment(card: Element, onChange: (title: string) => void): void {
  const { name, title: former = '' } = readAttachment(card);
  renderConfigModal('attachment-modal-container', (close) => (
    <AttachmentDialog
      name={name}
      title={former}
      onCancel={close}
      onSubmit={(title) => {
        close();
        // An emptied field is passed on as '' and takes the title away, while "Rules " is trimmed
        // and, if "Rules" was there before, changes nothing.
        if (title !== former) onChange(title);
      }}
    />
  ));
}
