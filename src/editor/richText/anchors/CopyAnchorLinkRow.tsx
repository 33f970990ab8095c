/*
 * Shows the link to an anchor in a read-only input, with a button that copies it and a hint below.
 */
import { Link } from 'lucide-react';
import styled from 'styled-components';
import { i18n } from '../../../core/texts/i18n';
import { copyToClipboard } from './copyToClipboard';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.anchor.link.${key}`);

const Row = styled.div`
  display: flex;
  gap: var(--space-2);
  margin-top: var(--space-1);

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
  // The capturing group makes `split` keep the separators: "Use {0} here" becomes "Use ", "{0}"
  // and " here", so the picture can take the middle part's place.
  const parts = say('hint').split(/(\{0\}|<strong>.*?<\/strong>)/);
  return (
    <Hint>
      {parts.map((part) => {
        if (part === '{0}') return <Link key={part} size={14} aria-hidden />;
        // Plain text doesn't match, and the empty array then leaves `bold` undefined, so the part
        // is returned as it is.
        const [, bold] = /^<strong>(.*)<\/strong>$/.exec(part) ?? [];
        return bold ? <strong key={part}>{bold}</strong> : part;
      })}
    </Hint>
  );
}

/** The address of an anchor, to be copied. */
export function CopyAnchorLinkRow({ linkPrefix, id }: { linkPrefix: string; id: string }) {
  // With the prefix "/page" and the id "intro" this gives "/page#intro". Without an id the prefix
  // stands alone and can't be copied by the button.
  const link = id ? `${linkPrefix}#${id}` : linkPrefix;
  return (
    <>
      <label>
        {say('label')}
        <Row>
          <input type="text" readOnly value={link} />
          <button
            type="button"
            className="button light"
            disabled={!id}
            onClick={() => void copyToClipboard(link)}
          >
            {say('copy')}
          </button>
        </Row>
      </label>
      <LinkHint />
    </>
  );
}
