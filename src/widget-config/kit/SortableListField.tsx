/*
 * Edits a list inside a Formik form: `FieldArray` supplies the changes, `SortableList` the order
 * and `renderItem` the fields of an entry. The entries are read from the form's values at each
 * render and not copied, so adding, moving and removing all go through Formik. Rows are keyed by
 * id, whereas field names and removal go by the current index. Adding and removing also take care
 * of the keyboard focus.
 */
import { FieldArray, getIn } from 'formik';
import { type ReactNode, useRef } from 'react';
import { flushSync } from 'react-dom';
import styled from 'styled-components';
import { randomText } from '../../core/util/randomText';
import { IconButton } from '../../toolkit/icons/IconButton';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { FieldError } from './FieldError';
import { removeRow } from './removeRow';
import { SortableList } from './SortableList';

const Box = styled.div`
  width: 100%;
`;

const TrashButton = styled(IconButton)`
  flex: none;
  width: 48px;
  height: 48px;
  color: var(--ink-soft);
`;

/** Stands below a list. */
export const AddButton = styled.button`
  display: flex;
  align-items: center;
  gap: 15px;
  min-height: 44px;
  margin-top: var(--space-2);
  color: var(--accent-strong);
  font-size: var(--text-s);
  font-weight: 600;
  cursor: pointer;
`;

interface SortableListFieldProps {
  /** The field, a list of entries with an id each. */
  name: string;
  /** Message id. */
  addItemLabel: string;
  /** Draws the fields of an entry; their names begin with the given one, such as "panels.2", which changes as it moves. */
  renderItem: (name: string, item: { id: string }) => ReactNode;
  /** In pixels. */
  itemHeight?: number;
  /**
   * Multiplied by `itemHeight` to limit the list's height: 72 * 6 = 432 pixels by default.
   */
  maxItemsBeforeScroll?: number;
}

/** Entries that can be added, removed and put into order. */
export function SortableListField({
  name,
  addItemLabel,
  renderItem,
  itemHeight = 72,
  maxItemsBeforeScroll = 6,
}: SortableListFieldProps) {
  const translate = useMessages();
  const list = useRef<HTMLUListElement>(null);

  return (
    <FieldArray name={name}>
      {({ form, push, remove, move }) => {
        // Has to be an array, if an empty one, because `SortableList` maps over it.
        const items: { id: string }[] = getIn(form.values, name);
        const add = () => {
          // Drawn at once, or `lastElementChild` would still be the row that was last before. The
          // new entry holds nothing but its id, so `renderItem` has to cope with fields that have
          // no value yet.
          flushSync(() => push({ id: randomText(21) }));
          const row = list.current?.lastElementChild;
          row?.scrollIntoView({ block: 'nearest' });
          // In a row without such a field, the focus stays where it was.
          row?.querySelector<HTMLElement>('input, select')?.focus();
        };
        return (
          <Box>
            <SortableList
              ref={list}
              items={items}
              maxHeight={itemHeight * maxItemsBeforeScroll}
              onMove={move}
            >
              {(item, index) => (
                <>
                  {renderItem(`${name}.${index}`, item)}
                  <TrashButton
                    type="button"
                    name="trash"
                    label={translate('Remove entry {0}', { 0: index + 1 })}
                    onClick={({ currentTarget }) => removeRow(currentTarget, () => void remove(index))}
                  />
                </>
              )}
            </SortableList>
            <FieldError name={name} />
            <AddButton type="button" onClick={add}>
              <SvgIcons.Plus aria-hidden />
              {translate(addItemLabel)}
            </AddButton>
          </Box>
        );
      }}
    </FieldArray>
  );
}
