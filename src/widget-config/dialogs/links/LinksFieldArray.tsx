/*
 * Renders the sortable rows of links that the dialogs for link lists and link tiles share. It
 * works on the form's links array and expects the surrounding dialog to supply the translations
 * and rules for it.
 */
import styled from 'styled-components';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { BaseSectionTitle, isNarrow } from '../../kit/ConfigLayout';
import { IconPickerField } from '../../kit/IconPickerField';
import { SortableListField } from '../../kit/SortableListField';
import { TextField } from '../../kit/TextField';

/**
 * Icon, title and target stand side by side. On narrow screens the last child, the target, moves
 * to a full line of its own, so the order of the children matters.
 */
const LinkRow = styled.div`
  display: grid;
  flex: 1;
  grid-template-columns: auto 1fr 1fr;
  align-items: start;
  gap: var(--space-2);
  min-width: 0;

  ${isNarrow} {
    grid-template-columns: auto 1fr;

    > :last-child {
      grid-column: 1 / -1;
    }
  }
`;

/** Links with an icon, a title and a target each. */
export function LinksFieldArray() {
  const translate = useMessages();
  return (
    <>
      <BaseSectionTitle>{translate('Links')}</BaseSectionTitle>
      <SortableListField
        name="links"
        addItemLabel="Add link"
        renderItem={(name) => (
          <LinkRow>
            <IconPickerField name={`${name}.icon`} isClearable height={48} />
            <TextField name={`${name}.title`} placeholder="Title" aria-label="Link title" />
            <TextField name={`${name}.link`} placeholder="https://www.company.com" aria-label="Link" />
          </LinkRow>
        )}
      />
    </>
  );
}
