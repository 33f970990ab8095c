/*
 * Draws a two-part radio group whose choice lives in FeedTypeContext, not here. A click or an
 * arrow key calls setFeedType, and the provider's new value comes back as the checked option.
 */
import { useContext, useRef } from 'react';
import styled from 'styled-components';
import type { FeedType } from '../../core/records/menu';
import { useTranslate } from '../../core/slots/i18nSlot';
import { FeedTypeContext } from './FeedTypeContext';

/**
 * Sets the order of the buttons, which choose relies on to find the one to focus: 'posts' has
 * index 1, the second button.
 */
const types: FeedType[] = ['dashboard', 'posts'];

const Choice = styled.div`
  display: flex;
  width: 100%;
  padding: var(--space-3) var(--space-4);
`;

const Option = styled.button`
  width: 50%;
  min-height: 40px;
  border: 1px solid var(--accent-strong);
  background: var(--surface);
  color: var(--accent-strong);
  font-size: var(--text-s);
  font-weight: 600;
  cursor: pointer;

  &[aria-checked='true'] {
    background: var(--accent-strong);
    color: var(--surface);
  }

  &:first-child {
    border-radius: var(--radius-m) 0 0 var(--radius-m);
  }

  &:last-child {
    border-radius: 0 var(--radius-m) var(--radius-m) 0;
  }
`;

/** Lets the reader choose between the channels of a feed and its posts in one row. */
export function FeedTypeSwitch() {
  const { feedType, setFeedType } = useContext(FeedTypeContext);
  const translate = useTranslate();
  const options = useRef<HTMLDivElement>(null);
  // Stands after the hooks, which React needs in the same order on every render.
  if (!feedType) return null;

  // Only the checked option can be reached by Tab, so the focus has to move along with the choice.
  const choose = (type: FeedType) => {
    setFeedType(type);
    options.current?.querySelectorAll('button')[types.indexOf(type)]?.focus();
  };
  // With exactly two types, every arrow key leads to the other one; a third type would need a
  // direction.
  const other = types.find((type) => type !== feedType) as FeedType;
  return (
    <Choice ref={options} role="radiogroup" aria-label={translate('feed.type.label')}>
      {types.map((type) => (
        <Option
          key={type}
          type="button"
          role="radio"
          aria-checked={type === feedType}
          tabIndex={type === feedType ? 0 : -1}
          onClick={() => setFeedType(type)}
          onKeyDown={({ key }) => key.startsWith('Arrow') && choose(other)}
        >
          {translate(`feed.type.${type}`)}
        </Option>
      ))}
    </Choice>
  );
}
