import {
  closestCenter,
  DndContext,
  KeyboardSensor,
  type Modifier,
  PointerSensor,
  useDndContext,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import {
  SortableContext,
  sortableKeyboardCoordinates,
  useSortable,
  verticalListSortingStrategy,
} from '@dnd-kit/sortable';
import type { ReactNode, Ref } from 'react';
import styled from 'styled-components';
import { usePanel } from '../../toolkit/dialog/usePanel';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { SortHandle } from './SortHandle';

const List = styled.ul`
  margin: 0;
  padding: 0;
  overflow: hidden auto;
  overscroll-behavior: contain;
  list-style: none;
`;

const Row = styled.li`
  position: relative;
  display: flex;
  align-items: start;
  gap: var(--space-1);
  padding: 2px;
  border-radius: var(--radius-s);
  background: var(--surface);

  &[data-lifted='true'] {
    z-index: 1;
    box-shadow: var(--shadow-2);
  }

  & + & {
    margin-top: 20px;
  }
`;

interface Entry {
  id: string;
}

interface RowProps {
  id: string;
  position: number;
  count: number;
  onMove: (from: number, to: number) => void;
  children: ReactNode;
}

function SortableRow({ id, position, count, onMove, children }: RowProps) {
  const translate = useMessages();
  const attributes = { roleDescription: translate('sortable') };
  const { setNodeRef, transform, transition, isDragging, ...handle } = useSortable({ id, attributes });
  const style = { transform: transform ? `translateY(${transform.y}px)` : undefined, transition };
  return (
    <Row ref={setNodeRef} style={style} data-lifted={isDragging}>
      <SortHandle
        {...{ position, count, handle }}
        onMove={(step) => onMove(position - 1, position - 1 + step)}
      />
      {children}
    </Row>
  );
}

/** A row moves up and down only, and never out of the list, which would hide it. */
const staysInList: Modifier = ({ transform, draggingNodeRect: row, containerNodeRect: list }) => {
  const [up, down] = row && list ? [list.top - row.top, list.bottom - row.bottom] : [0, 0];
  return { ...transform, x: 0, y: Math.min(Math.max(transform.y, up), down) };
};

/**
 * A drag also ends by the way back, which the sensors don't know. They listen for the key at the document, but only a
 * moment after the drag has begun.
 */
const cancelDrag = () =>
  void setTimeout(() => document.dispatchEvent(new KeyboardEvent('keydown', { code: 'Escape' })));

/** Lets Escape and the way back end a drag, and not the dialog around the list. */
function DragPanel() {
  usePanel(useDndContext().active !== null, cancelDrag);
  return null;
}

interface SortableListProps<Item> {
  ref?: Ref<HTMLUListElement>;
  items: readonly Item[];
  /** In pixels; longer lists scroll. */
  maxHeight: number;
  isLocked?: boolean;
  onMove: (from: number, to: number) => void;
  children: (item: Item, index: number) => ReactNode;
}

/** Enter opens the buttons, too. */
const keyboardCodes = { start: ['Space'], cancel: ['Escape'], end: ['Space', 'Enter', 'Tab'] };

/** Rows that are put into order by their handles, also by finger and by keyboard. */
export function SortableList<Item extends Entry>({
  ref,
  items,
  maxHeight,
  isLocked,
  onMove,
  children,
}: SortableListProps<Item>) {
  const translate = useMessages();
  const sensors = useSensors(
    // A click on the handle opens its buttons.
    useSensor(PointerSensor, { activationConstraint: { distance: 5 } }),
    useSensor(KeyboardSensor, { coordinateGetter: sortableKeyboardCoordinates, keyboardCodes }),
  );
  const toPosition = (id?: string | number) => items.findIndex((item) => item.id === id) + 1;
  const tell = (id: string, entry?: { id: string | number } | null) =>
    entry ? translate(id, { 0: toPosition(entry.id) }) : undefined;

  return (
    <DndContext
      sensors={sensors}
      collisionDetection={closestCenter}
      modifiers={[staysInList]}
      accessibility={{
        screenReaderInstructions: { draggable: translate('Press space to lift or drop an entry') },
        announcements: {
          onDragStart: ({ active }) => tell('Entry {0} is lifted', active),
          onDragOver: ({ over }) => tell('Over position {0}', over),
          onDragEnd: ({ over }) => tell('Dropped at position {0}', over),
          onDragCancel: ({ active }) => tell('Entry {0} stays in its place', active),
        },
      }}
      onDragEnd={({ active, over }) => {
        if (over && over.id !== active.id) onMove(toPosition(active.id) - 1, toPosition(over.id) - 1);
      }}
    >
      <DragPanel />
      <SortableContext items={items as Item[]} strategy={verticalListSortingStrategy} disabled={isLocked}>
        <List ref={ref} style={{ maxHeight }}>
          {items.map((item, index) => (
            <SortableRow key={item.id} id={item.id} position={index + 1} count={items.length} onMove={onMove}>
              {children(item, index)}
            </SortableRow>
          ))}
        </List>
      </SortableContext>
    </DndContext>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    SortableList: typeof SortableList;
  }
}
