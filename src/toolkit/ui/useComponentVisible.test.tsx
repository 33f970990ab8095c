/*
 * Mounts a small menu with the hook and clicks through it in one sequence, where each step starts
 * from the visibility that the last one left.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useComponentVisible } from './useComponentVisible';

function Menu() {
  const { anchor, ref, isComponentVisible, setIsComponentVisible } = useComponentVisible({
    shouldClose: ({ target }) => (target as Element).textContent !== 'Hint',
  });
  return (
    <>
      <div ref={anchor}>
        <button type="button" onClick={() => setIsComponentVisible(!isComponentVisible)}>
          Menu
        </button>
      </div>
      {isComponentVisible && <div ref={ref}>Entry</div>}
      <p>Hint</p>
      <b onClickCapture={(event) => event.stopPropagation()}>Elsewhere</b>
    </>
  );
}

test('a panel hides when people turn to something else, and only then', () => {
  render(<Menu />);
  const click = (text: string) => fireEvent.click(screen.getByText(text));
  click('Menu');
  click('Entry');
  // The click is outside, but shouldClose refuses it.
  click('Hint');
  expect(screen.queryByText('Entry')).not.toBeNull();
  // A drag from inside to outside.
  fireEvent.mouseDown(screen.getByText('Entry'));
  // The press began inside, so this click is forgiven once and the mark is cleared; the next one
  // hides the panel.
  click('Elsewhere');
  expect(screen.queryByText('Entry')).not.toBeNull();
  click('Elsewhere');
  expect(screen.queryByText('Entry')).toBeNull();
  click('Menu');
  // The anchor counts as inside, which leaves the closing to the button's own toggle.
  click('Menu');
  expect(screen.queryByText('Entry')).toBeNull();
});
