/*
 * Lists chosen items, each with a button to take it out. The list keeps no state: a removal hands
 * the remaining options to `onChange`, and the row goes away once the caller passes the shorter
 * array back in.
 */
import styled from 'styled-components';
import { Icon } from '../../toolkit/icons/Icon';
import { IconButton } from '../../toolkit/icons/IconButton';
import { removeRow } from './removeRow';

/**
 * The text takes all the free width and so pushes the button to the end of the row; the icon is
 * excepted and keeps its size.
 */
const Row = styled.li`
  display: flex;
  align-items: center;
  gap: var(--space-2);
  min-height: 40px;
  padding-inline: var(--space-4) var(--space-1);
  border-radius: var(--radius-s);

  &:hover {
    background: var(--surface-sunken);
  }

  span:not(.vel-icon) {
    flex: 1;
    overflow-wrap: anywhere;
  }
`;

const RemoveButton = styled(IconButton)`
  flex: none;
  width: 30px;
  height: 30px;
  font-size: 12px;
`;

interface SelectedItemsListProps<Option> {
  options?: readonly Option[];
  /** Accessible name of the remove buttons. */
  removeItemLabel: string;
  /**
   * Gets a new array; the one passed in stays as it was. Ids must be unique, as they are the rows'
   * keys and a removal drops every option with that id.
   */
  onChange: (options: Option[]) => void;
}

/** The chosen groups, each with a button that removes it. */
export function SelectedItemsList<Option extends { id: string; label: string }>({
  options = [],
  removeItemLabel,
  onChange,
}: SelectedItemsListProps<Option>) {
  return (
    <ul style={{ margin: 0, padding: 0, listStyle: 'none' }}>
      {options.map(({ id, label }) => (
        <Row key={id}>
          <Icon name="group" />
          <span>{label}</span>
          <RemoveButton
            name="cancel"
            type="button"
            label={`${removeItemLabel}: ${label}`}
            onClick={({ currentTarget }) =>
              removeRow(currentTarget, () => onChange(options.filter((option) => option.id !== id)))
            }
          />
        </Row>
      ))}
    </ul>
  );
}
