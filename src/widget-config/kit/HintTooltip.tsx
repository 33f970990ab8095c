import styled from 'styled-components';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { Message } from './Message';

export interface Hint {
  /** Message id of the text, which may have line breaks. */
  content: string;
  /** Message id of the same text for screen readers; without it, they get the content. */
  ariaLabel?: string;
}

const Icon = styled.button`
  display: block;
  padding: 2px;
  border-radius: var(--radius-full);
  color: var(--ink-soft);
  cursor: help;
`;

/** A sign that explains a field while it is pointed at or focused. The explanation begins where the label does. */
export function HintTooltip({ content, ariaLabel = content }: Hint) {
  const translate = useMessages();
  return (
    <span className="tooltip-parent" style={{ position: 'static' }}>
      <Icon type="button" aria-label={translate(ariaLabel)}>
        <SvgIcons.Hint aria-hidden />
      </Icon>
      {/* Above the dialog's buttons, too. */}
      <span className="tooltip" style={{ left: 0, zIndex: 2 }} aria-hidden>
        <Message id={content} />
      </span>
    </span>
  );
}
