import { createContext, type ReactNode, useContext, useId } from 'react';
import styled from 'styled-components';
import { i18n } from '../../core/texts/i18n';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { isNarrow } from './ConfigLayout';
import { type Hint, HintTooltip } from './HintTooltip';

/** The id of the row's control, which its label names. */
const RowContext = createContext<string | undefined>(undefined);

/** Gives a control the id that its label refers to, if the row has one control alone. */
export const useRowId = () => useContext(RowContext);

const Row = styled.div<{ $twoLines?: boolean }>`
  display: flex;
  flex-direction: ${({ $twoLines }) => ($twoLines ? 'column' : 'row')};
  margin-bottom: var(--space-3);

  ${isNarrow} {
    flex-direction: column;
  }
`;

const Label = styled.div<{ $twoLines?: boolean }>`
  position: relative;
  display: flex;
  flex: none;
  align-items: start;
  gap: var(--space-1);
  box-sizing: border-box;
  width: ${({ $twoLines }) => ($twoLines ? '100%' : '170px')};
  padding: 14px var(--space-3) ${({ $twoLines }) => ($twoLines ? 'var(--space-1)' : 0)} 0;
  color: var(--ink-soft);
  font-size: var(--text-s);
  line-height: 1.4;
  overflow-wrap: anywhere;

  ${isNarrow} {
    width: 100%;
    padding-block: 0 var(--space-1);
  }

  label {
    font-weight: normal;
  }

  ${Row}:has(:disabled) > & {
    color: var(--ink-faint);
  }
`;

const Content = styled.div<{ $wrapContent?: boolean }>`
  display: flex;
  flex: 1;
  flex-wrap: ${({ $wrapContent }) => ($wrapContent ? 'wrap' : 'nowrap')};
  align-items: start;
  gap: var(--space-2);
  min-width: 0;
  min-height: 48px;
`;

interface FormRowProps {
  /** Message id. */
  label: string;
  hint?: Hint;
  /** Puts the label above the content also in wide windows. */
  twoLines?: boolean;
  /** Lets content that is too wide go on below. */
  wrapContent?: boolean;
  noColon?: boolean;
  /** For a row of several controls, which then need names of their own. */
  asGroup?: boolean;
  /** The id of a control that doesn't take the row's. */
  controlId?: string;
  children: ReactNode;
}

/** A control with its label. */
export function FormRow(props: FormRowProps) {
  const { label, hint, twoLines, wrapContent, noColon, asGroup, controlId, children } = props;
  const translate = useMessages();
  const rowId = useId();
  const id = controlId ?? rowId;
  const name = translate(label);
  // Some languages leave a blank before the colon, or have another one.
  const text = noColon ? name : i18n.get('widgets.config.common.label', name, `${name}:`);
  return (
    <Row $twoLines={twoLines}>
      <Label $twoLines={twoLines}>
        {asGroup ? <span id={id}>{text}</span> : <label htmlFor={id}>{text}</label>}
        {hint && <HintTooltip {...hint} />}
      </Label>
      <Content
        $wrapContent={wrapContent}
        role={asGroup ? 'group' : undefined}
        aria-labelledby={asGroup ? id : undefined}
      >
        <RowContext value={asGroup ? undefined : id}>{children}</RowContext>
      </Content>
    </Row>
  );
}
