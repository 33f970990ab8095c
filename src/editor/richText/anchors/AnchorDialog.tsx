import { Link } from 'lucide-react';
import { useState } from 'react';
import styled from 'styled-components';
import { ChoiceForm } from '../../../content/blocks/dialogs/ChoiceForm';
import { i18n } from '../../../core/texts/i18n';
import { DialogFields } from '../bars/DialogFields';
import { copyToClipboard } from './copyToClipboard';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.anchor.${key}`);

const Row = styled.div`
  display: flex;
  gap: var(--space-2);

  input {
    flex: 1;
    min-width: 0;
  }
`;

const Hint = styled.p`
  color: var(--ink-soft);
  font-size: var(--text-s);

  svg {
    box-sizing: content-box;
    margin-inline: 2px;
    padding: 2px;
    background: var(--surface-sunken);
    vertical-align: text-bottom;
  }
`;

/** The hint's text, in which "{0}" stands for the picture of a link and one part is in bold. */
function LinkHint() {
  const parts = i18n
    .get('editor.field.rich-text.plugin.anchor.link.hint', undefined)
    .split(/(\{0\}|<strong>.*?<\/strong>)/);
  return (
    <Hint>
      {parts.map((part) => {
        if (part === '{0}') return <Link key={part} size={14} aria-hidden />;
        const [, bold] = /^<strong>(.*)<\/strong>$/.exec(part) ?? [];
        return bold ? <strong key={part}>{bold}</strong> : part;
      })}
    </Hint>
  );
}

/** The address of an anchor, to be copied. */
export function CopyAnchorLinkRow({ linkPrefix, id }: { linkPrefix: string; id: string }) {
  const link = id ? `${linkPrefix}#${id}` : linkPrefix;
  return (
    <>
      <label>
        {say('link.label')}
        <Row>
          <input type="text" readOnly value={link} />
          <button
            type="button"
            className="button light"
            disabled={!id}
            onClick={() => void copyToClipboard(link)}
          >
            {say('link.copy')}
          </button>
        </Row>
      </label>
      <LinkHint />
    </>
  );
}

export interface Anchor {
  id: string;
  text: string;
}

interface AnchorDialogProps {
  isEdit: boolean;
  linkPrefix: string;
  anchor: Anchor;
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
  takenIDs,
  onSubmit,
  onCancel,
}: AnchorDialogProps) {
  const [id, setID] = useState(anchor.id);
  const [text, setText] = useState(anchor.text);
  const [isTried, setIsTried] = useState(false);
  const errors = {
    required: !id,
    whitespace: /\s/.test(id),
    taken: takenIDs.includes(id),
  };
  const error = Object.entries(errors).find(([, isWrong]) => isWrong)?.[0];
  const shownError = isTried || id ? error : undefined;
  return (
    <ChoiceForm
      heading={say(isEdit ? 'title.edit' : 'title.add')}
      onSubmit={() => {
        setIsTried(true);
        if (!error) onSubmit({ id, text });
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
        <label>
          {say('text')}
          <input type="text" value={text} onChange={({ target }) => setText(target.value)} />
        </label>
        <CopyAnchorLinkRow linkPrefix={linkPrefix} id={error ? '' : id} />
      </DialogFields>
    </ChoiceForm>
  );
}
