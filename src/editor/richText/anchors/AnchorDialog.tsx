/*
 * Asks for an anchor's id and, if `hasText` is set, its text, and hands both to `onSubmit` once
 * they pass the checks. Until then they live in the dialog's own state, so typing reports nothing
 * to the caller. The errors are derived anew on each render, and the link row below the fields
 * follows the id as it is typed.
 */
import { useState } from 'react';
import { ChoiceForm } from '../../../content/blocks/dialogs/ChoiceForm';
import { i18n } from '../../../core/texts/i18n';
import { DialogFields } from '../DialogFields';
import { CopyAnchorLinkRow } from './CopyAnchorLinkRow';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.anchor.${key}`);

export interface Anchor {
  id: string;
  text: string;
}

interface AnchorDialogProps {
  isEdit: boolean;
  linkPrefix: string;
  anchor: Anchor;
  /** Lists and tables have parts of their own, which a new text would replace. */
  hasText: boolean;
  /** Without a picture there has to be a text: what is empty loses its anchor. */
  needsText: boolean;
  /** Ids that are taken. */
  takenIDs: string[];
  onSubmit: (anchor: Anchor) => void;
  onCancel: () => void;
}

/** Asks for the name that links to a place in the text end with. */
export function AnchorDialog({
  isEdit,
  linkPrefix,
  anchor,
  hasText,
  needsText,
  takenIDs,
  onSubmit,
  onCancel,
}: AnchorDialogProps) {
  const [id, setID] = useState(anchor.id);
  const [text, setText] = useState(anchor.text);
  const [isTried, setIsTried] = useState(false);
  // The order matters, as the first true entry is the one reported: "a b" yields `whitespace` even
  // if it is also taken. When an anchor is edited, `takenIDs` must not hold its own id, or an
  // unchanged id is refused.
  const errors = {
    required: !id,
    whitespace: /\s/.test(id),
    taken: takenIDs.includes(id),
  };
  const error = Object.entries(errors).find(([, isWrong]) => isWrong)?.[0];
  // A missing id is reported only after a first try to submit, a wrong one while it is typed.
  const shownError = isTried || id ? error : undefined;
  // Spaces alone count as no text, though the text is submitted untrimmed.
  const lacksText = hasText && needsText && !text.trim();
  return (
    <ChoiceForm
      heading={say(isEdit ? 'title.edit' : 'title.add')}
      onSubmit={() => {
        // Set even when the submit is refused, since this reveals the errors held back so far.
        setIsTried(true);
        if (!error && !lacksText) onSubmit({ id, text });
      }}
      onCancel={onCancel}
    >
      <DialogFields>
        <label>
          {say('id')}
          <input
            type="text"
            value={id}
            autoCapitalize="off"
            spellCheck={false}
            aria-invalid={Boolean(shownError)}
            onChange={({ target }) => setID(target.value)}
          />
        </label>
        {shownError && (
          <p role="alert" className="field-error">
            {say(`errors.${shownError}`)}
          </p>
        )}
        {hasText && (
          <label>
            {say('text')}
            <input
              type="text"
              value={text}
              aria-invalid={isTried && lacksText}
              onChange={({ target }) => setText(target.value)}
            />
          </label>
        )}
        {isTried && lacksText && (
          <p role="alert" className="field-error">
            {say('errors.text')}
          </p>
        )}
        <CopyAnchorLinkRow linkPrefix={linkPrefix} id={error ? '' : id} />
      </DialogFields>
    </ChoiceForm>
  );
}
