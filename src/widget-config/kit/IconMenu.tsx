import choices from 'icon-font/choices.json';
import { type KeyboardEvent, type Ref, useState } from 'react';
import styled from 'styled-components';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { moveIconPickerFocus } from './moveIconPickerFocus';

/** Sizes in pixels. */
const CELL = 44;
const HEIGHT = 335;
const GAP = 10;
/** What the menu needs beside its cells, with the bar to scroll by. */
const RESERVE = 40;

/** Fixed, since the lists in which icons are chosen scroll and would cut it off. */
const Menu = styled.div`
  position: fixed;
  z-index: 100;
  display: grid;
  box-sizing: border-box;
  max-height: ${HEIGHT}px;
  padding: var(--space-2);
  overflow: hidden auto;
  overscroll-behavior: contain;
  border-radius: var(--radius-m);
  background: var(--surface);
  box-shadow: var(--shadow-3);
  outline: var(--edge);
  scrollbar-gutter: stable;

  button {
    height: 40px;
    margin: 2px;
    border-radius: var(--radius-s);
    font-size: 18px;
    cursor: pointer;
  }

  button.none {
    grid-column: 1 / -1;
    background: var(--surface-sunken);
    font-size: var(--text-s);
  }

  button:is(:hover, :focus) {
    background: var(--line);
  }

  button[aria-selected='true'] {
    background: var(--accent);
    color: var(--on-accent);
  }
`;

/** How many icons fit side by side, and where they have room: below the control, or else above it. */
function findPlace(control: HTMLElement, itemsPerRow: number) {
  const { left, top, bottom } = control.getBoundingClientRect();
  const roomX = document.documentElement.clientWidth - 2 * GAP;
  const perRow = Math.min(itemsPerRow, Math.floor((roomX - RESERVE) / CELL));
  const width = perRow * CELL + RESERVE;
  const isBelow = window.innerHeight - bottom > HEIGHT + GAP || top < HEIGHT + GAP;
  const style = {
    width,
    gridTemplateColumns: `repeat(${perRow}, ${CELL}px)`,
    left: Math.max(GAP, Math.min(left, roomX + GAP - width)),
    ...(isBelow ? { top: bottom + GAP } : { bottom: window.innerHeight - top + GAP }),
  };
  return { perRow, style };
}

interface IconMenuProps {
  ref: Ref<HTMLDivElement>;
  control: HTMLElement;
  chosen?: string;
  isClearable: boolean;
  itemsPerRow: number;
  /** Gets the icon's character, the empty text for "No icon", and nothing when the choice is deleted. */
  onChoose: (char?: string) => void;
  onClose: () => void;
}

/** The icons to choose from, which arrow keys go through. */
export function IconMenu({
  ref,
  control,
  chosen,
  isClearable,
  itemsPerRow,
  onChoose,
  onClose,
}: IconMenuProps) {
  const translate = useTranslate();
  const [{ perRow, style }] = useState(() => findPlace(control, itemsPerRow));
  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const cells = [...event.currentTarget.querySelectorAll('button')];
    const focused = cells.indexOf(event.target as HTMLButtonElement);
    const isMove = /^(Arrow|Page|Home|End)/.test(event.key);
    const isDelete = isClearable && /^(Delete|Backspace)$/.test(event.key);
    if (event.key === 'Tab') onClose();
    if (isDelete) onChoose();
    if (isMove)
      cells[moveIconPickerFocus(event.key, { count: cells.length, focused, perRow, isClearable })]?.focus();
    if (isMove || isDelete) event.preventDefault();
  };
  const option = (char: string, isChosen: boolean) =>
    ({
      type: 'button',
      role: 'option',
      tabIndex: -1,
      'aria-selected': isChosen,
      onClick: () => onChoose(char),
    }) as const;

  return (
    <Menu
      ref={ref}
      role="listbox"
      aria-label={translate('icon-picker.label')}
      style={style}
      onKeyDown={onKeyDown}
    >
      {isClearable && (
        <button {...option('', !chosen)} className="none">
          {translate('icon-picker.no-icon')}
        </button>
      )}
      {Object.entries(choices).map(([name, char]) => {
        const label = translate(`icon-picker.icon.${name}`);
        return (
          <button key={name} {...option(char, char === chosen)} title={label}>
            <Icon char={char} label={label} />
          </button>
        );
      })}
    </Menu>
  );
}
