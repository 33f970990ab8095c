/*
 * Draws the handle of one sortable row. The handle carries the drag listeners that the caller got
 * from `useSortable`, and a click on it opens or closes a small group of up and down buttons. A
 * press on one of these goes through `move`, which checks the bounds, hands the step to `onMove`
 * and then brings the row into view and the focus back. The order itself isn't held here: the
 * row's new place comes back as `position`.
 */
import type { useSortable } from '@dnd-kit/sortable';
import type { MouseEvent } from 'react';
import { flushSync } from 'react-dom';
import styled from 'styled-components';
import { IconButton } from '../../toolkit/icons/IconButton';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { useComponentVisible } from '../../toolkit/ui/useComponentVisible';

const Handle = styled(IconButton)`
  flex: none;
  width: 30px;
  height: 48px;
  color: var(--ink-soft);
  cursor: grab;
  touch-action: none;

  /* While the list is locked. */
  &[aria-disabled='true'] {
    visibility: hidden;
  }
`;

/** Beside the handle, inside its row: the list would cut off what lies beyond. */
const Steps = styled.div`
  position: absolute;
  z-index: 2;
  top: 2px;
  left: 34px;
  display: flex;
  align-items: center;
  border: 1px solid var(--line-strong);
  border-radius: var(--radius-s);
  background: var(--surface);
  box-shadow: var(--shadow-2);
  font-size: var(--text-s);

  button {
    width: 44px;
    height: 44px;
    font-size: 16px;
  }

  [aria-disabled='true'] {
    opacity: 0.3;
    cursor: default;
  }
`;

const steps = [
  { step: -1, name: 'upArrow', label: 'Move up' },
  { step: 1, name: 'down', label: 'Move down' },
] as const;

type Sortable = ReturnType<typeof useSortable>;

interface SortHandleProps {
  /**
   * Counts from 1, so the last row has the position `count`.
   */
  position: number;
  count: number;
  handle: Pick<Sortable, 'setActivatorNodeRef' | 'attributes' | 'listeners'>;
  /** Moves the row by one: -1 is up. */
  onMove: (step: number) => void;
}

/** People drag a row by its handle, or click on it and move the row by buttons. */
export function SortHandle({ position, count, handle, onMove }: SortHandleProps) {
  const translate = useMessages();
  const { setActivatorNodeRef, attributes, listeners } = handle;
  const { anchor, ref, isComponentVisible, setIsComponentVisible } = useComponentVisible<
    HTMLDivElement,
    HTMLButtonElement
  >();
  const label = translate('Move entry {0}', { 0: position });
  // Of three rows, the first can't go up (1 - 1 = 0) and the last can't go down (3 + 1 = 4).
  const canMove = (step: number) => position + step >= 1 && position + step <= count;
  const move = (event: MouseEvent<HTMLElement>, step: number) => {
    // Unlike `disabled`, `aria-disabled` doesn't stop clicks, so a step past either end has to be
    // dropped here.
    if (!canMove(step)) return;
    const button = event.currentTarget;
    // The new order must be in the document before the next lines run: they scroll to where the
    // row is by then, and return the focus that the button can lose when its row is moved.
    flushSync(() => onMove(step));
    button.closest('li')?.scrollIntoView({ block: 'nearest' });
    button.focus({ preventScroll: true });
  };
  return (
    <>
      <Handle
        ref={(element) => {
          // dnd-kit and `useComponentVisible` both need this element, but it takes a single ref.
          setActivatorNodeRef(element);
          anchor.current = element;
        }}
        type="button"
        name="menu"
        label={label}
        {...attributes}
        {...listeners}
        aria-expanded={isComponentVisible}
        onClick={() => setIsComponentVisible(!isComponentVisible)}
      />
      {isComponentVisible && (
        <Steps ref={ref} role="group" aria-label={label}>
          {steps.map(({ step, name, label: text }) => (
            <IconButton
              key={name}
              type="button"
              name={name}
              label={translate(text)}
              aria-disabled={!canMove(step)}
              onClick={(event) => move(event, step)}
            />
          ))}
        </Steps>
      )}
    </>
  );
}
