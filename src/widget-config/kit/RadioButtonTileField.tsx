/*
 * Draws one choice of a radio field as a large tile with an optional icon, title and text. A field
 * is made of several such tiles with the same `name`; each is checked when the Formik field equals
 * its own `value`.
 */
import { useField } from 'formik';
import type { ReactNode } from 'react';
import styled from 'styled-components';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { SelectionInput } from './SelectionInput';

/**
 * The inner shadow makes the border of the checked tile look twice as thick without taking up
 * space, so the content doesn't shift. The check mark is always rendered and hidden here while the
 * tile is unchecked.
 */
const Tile = styled(SelectionInput)`
  display: flex;
  flex: 1;
  flex-direction: column;
  align-items: center;
  padding: var(--space-5) var(--space-3) var(--space-4);
  border: 1px solid var(--line-strong);
  border-radius: var(--radius-s);
  font-weight: normal;
  text-align: center;

  &:has(:checked) {
    border-color: var(--accent-strong);
    box-shadow: inset 0 0 0 1px var(--accent-strong);
  }

  &:not(:has(:checked)) > .mark {
    display: none;
  }

  > .mark {
    position: absolute;
    top: var(--space-3);
    right: var(--space-3);
    color: var(--accent-strong);
  }
`;

const Text = styled.span`
  margin-top: var(--space-1);
  color: var(--ink-soft);
  font-size: var(--text-s);
`;

interface RadioButtonTileFieldProps {
  name: string;
  value: string;
  icon?: ReactNode;
  /** Message ids. */
  title?: string;
  text?: string;
}

/** A large tile for one of the choices of a field. */
export function RadioButtonTileField({ name, value, icon, title, text }: RadioButtonTileFieldProps) {
  const translate = useMessages();
  // Given the type and the value, Formik also works out `checked`, so the spread below is all that
  // the input needs.
  const [field] = useField<string>({ name, value, type: 'radio' });
  return (
    <Tile type="radio" {...field}>
      {icon}
      {title && <span style={{ marginTop: 'var(--space-3)' }}>{translate(title)}</span>}
      {text && <Text>{translate(text)}</Text>}
      <SvgIcons.Check className="mark" aria-hidden />
    </Tile>
  );
}
