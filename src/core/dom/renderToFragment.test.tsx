/*
 * Renders a stateful button into a fragment, places it in pages built by hand or by React, and
 * clicks it there. The counts show that state and handlers survive each move and that a click is
 * handled once. Afterwards unmounting must run the component's cleanup, also once.
 */
import { act } from '@testing-library/react';
import { useEffect, useRef, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { renderInto } from './componentRoots';
import { renderToFragment } from './renderToFragment';
import { unmountNode } from './unmountNode';

afterEach(() => document.body.replaceChildren());

function Counter({ onCount, onEnd }: { onCount: () => void; onEnd?: () => void }) {
  const [count, setCount] = useState(0);
  // The effect returns `onEnd` as its cleanup, so it is called when the component unmounts.
  useEffect(() => onEnd, [onEnd]);
  const add = () => {
    setCount(count + 1);
    onCount();
  };
  return (
    <button type="button" onClick={add}>
      {count}
    </button>
  );
}

function Page({ fragment, onClick }: { fragment: DocumentFragment; onClick: () => void }) {
  const content = useRef<HTMLDivElement>(null);
  // Appending moves the nodes out of the fragment, which is empty afterwards.
  useEffect(() => content.current?.append(fragment), [fragment]);
  // biome-ignore lint/a11y: only listens to what its content does.
  return <div ref={content} onClick={onClick} />;
}

/**
 * `act` waits until React has applied the state change, so the next line can read the new count.
 */
const click = () => act(async () => document.querySelector('button')?.click());

test('a button counts each click once, wherever its page moves it', async () => {
  const onCount = vi.fn();
  const fragment = renderToFragment(<Counter onCount={onCount} />);
  expect(fragment.textContent).toBe('0');
  const page = document.createElement('div');
  page.append(fragment);
  document.body.append(page);
  await click();
  const other = document.createElement('section');
  // The button moves to another parent between the clicks; the 2 proves that the same component
  // went along, for a new one would start at 0.
  other.append(...page.childNodes);
  document.body.append(other);
  await click();
  expect(document.querySelector('button')?.textContent).toBe('2');
  expect(onCount).toHaveBeenCalledTimes(2);
});

test('a button inside another component fires once and tells its surroundings', async () => {
  const onCount = vi.fn();
  const onClickAround = vi.fn();
  const fragment = renderToFragment(<Counter onCount={onCount} />);
  const container = document.body.appendChild(document.createElement('main'));
  await act(async () => renderInto(container, <Page fragment={fragment} onClick={onClickAround} />));
  // The button belongs to a React tree of its own inside the page's. The click must reach both
  // handlers, but neither of them twice.
  await click();
  expect(onCount).toHaveBeenCalledTimes(1);
  expect(onClickAround).toHaveBeenCalledTimes(1);
});

test('unmounts what was placed in a page, once', async () => {
  const onEnd = vi.fn();
  const page = document.body.appendChild(document.createElement('div'));
  page.append(renderToFragment(<Counter onCount={() => {}} onEnd={onEnd} />));
  // The result tells whether there was something to unmount: true here, then false for the emptied
  // page and for null.
  await act(async () => expect(unmountNode(page)).toBe(true));
  expect(onEnd).toHaveBeenCalledTimes(1);
  expect(page.textContent).toBe('');
  expect(unmountNode(page)).toBe(false);
  expect(unmountNode(null)).toBe(false);
});
