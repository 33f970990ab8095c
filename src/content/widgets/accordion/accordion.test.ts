/*
 * Checks which panels are open after a series of clicks, and that the dialog's panels win over the
 * editor's markup.
 */
import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Accordion } from './Accordion';

const panel = (title: string, content: string) =>
  `<div data-panel=""><div data-title="">${title}</div><div data-content="">${content}</div></div>`;
/**
 * The inner panel is content of the first one, so it adds no button to the three.
 */
const innerHTML =
  panel('One', `<p>1</p>${panel('Inner', '1a')}`) + panel('<b>Two</b>', '2') + panel('Three', '3');

// One, Two and Three are clicked in turn. Where the first is open from the start, the click on One
// closes it, so Two is then open alone.
test.each([
  ['several panels open', {}, ['One', 'Two'], ['One', 'Two', 'Three']],
  ['one panel open', { 'auto-collapse': 'true' }, ['Two'], ['Three']],
  ['the first one from the start', { 'expand-first-by-default': 'true' }, ['Two'], ['Two', 'Three']],
])('an accordion has %s', async (_, options, afterTwo, afterThree) => {
  const widget = await new Accordion({ innerHTML, ...options }).getWidget();
  const buttons = [...widget.querySelectorAll('button')];
  const getOpen = () =>
    buttons
      .filter((button) => button.getAttribute('aria-expanded') === 'true')
      .map((button) => button.querySelector('[data-title]')?.textContent);
  fireEvent.click(buttons[0]);
  fireEvent.click(buttons[1]);
  expect(getOpen()).toEqual(afterTwo);
  fireEvent.click(buttons[2]);
  expect(getOpen()).toEqual(afterThree);
});

test('the dialog’s panels are stored in place of those in the editor', () => {
  const panels = [{ title: 'R&amp;D', content: '' }];
  const code = Accordion.getCode({ panels }, `<div><div class="accordion-widget">${innerHTML}</div></div>`);
  // The tag ends around the panel show that the placeholder holds nothing else; empty content is
  // stored as a line break.
  expect(code).toContain(`>${panel('R&amp;D', '<br data-mce-bogus="1">')}</div>`);
});
