import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { vel } from '../../core/root/vel';
import { Dialog } from './Dialog';
import { DialogCounter } from './DialogCounter';
import type { DialogOptions } from './DialogOptions';
import { keepWheelInside } from './keepWheelInside';
import { centerDialogs } from './openDialogs';

beforeEach(() => {
  // The phone layout keeps dialogs out of the browser's history.
  vel.mobile = true;
  window.scrollTo = vi.fn();
});
afterEach(() => {
  for (const dialog of Object.values(vel._dialogs)) dialog.hide();
  document.body.replaceChildren();
});

const click = (selector: string) => (dialog: Dialog) =>
  dialog.widget.querySelector<HTMLElement>(selector)?.click();
const ways = {
  ok: click('.ok-button'),
  cancelButton: click('.cancel-button'),
  item: click('.item:nth-child(2)'),
  escape: (dialog: Dialog) => dialog.widget.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' })),
  composing: (dialog: Dialog) =>
    dialog.widget.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', keyCode: 229 })),
  beside: (dialog: Dialog) => dialog.widget.click(),
  hide: (dialog: Dialog) => dialog.hide(),
};
const items = [
  { id: 'a', text: 'A' },
  { id: 'b', text: 'B' },
];

test.each<[DialogOptions, keyof typeof ways, string[], isOpen?: boolean]>([
  [{}, 'ok', ['yes']],
  [{}, 'escape', ['yes']],
  [{}, 'hide', ['yes']],
  [{ negativeOnDismiss: true }, 'escape', ['no']],
  [{ preventHide: true }, 'escape', [], true],
  [{ type: 'confirm' }, 'ok', ['yes']],
  [{ type: 'confirm' }, 'cancelButton', ['no']],
  [{ type: 'confirm' }, 'escape', ['no']],
  [{ type: 'confirm' }, 'beside', [], true],
  [{ type: 'confirm' }, 'composing', [], true],
  [{ type: 'confirm' }, 'hide', []],
  [{ type: 'confirm', preventHide: true }, 'ok', ['yes']],
  [{ type: 'confirm', autoHide: false }, 'ok', ['yes'], true],
  [{ type: 'select', items }, 'item', ['yes b']],
  [{ type: 'select', items }, 'beside', ['no']],
])('%j answered by %s', (options, way, answers, isOpen = false) => {
  const given: string[] = [];
  const dialog = new Dialog(
    options,
    (_, id) => given.push(['yes', id].filter(Boolean).join(' ')),
    () => given.push('no'),
  );
  ways[way](dialog);
  expect(given).toEqual(answers);
  expect(Object.values(vel._dialogs)).toEqual(isOpen ? [dialog] : []);
  dialog.hide();
  dialog.hide();
  expect(given.length).toBeLessThanOrEqual(1);
});

test('a choice whose callback answers false does not open its link', () => {
  const dialog = new Dialog({ type: 'select', items: [{ id: 'a', text: 'A', link: '#a' }] }, () => false);
  const event = new MouseEvent('click', { bubbles: true, cancelable: true });
  dialog.widget.querySelector('.item')?.dispatchEvent(event);
  expect(event.defaultPrevented).toBe(true);
});

test('keys that follow at once reach the dialog, and not the button that opened it', () => {
  const opener = document.createElement('button');
  document.body.append(opener);
  opener.focus();
  const dialog = new Dialog();
  document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  expect(Object.values(vel._dialogs)).not.toContain(dialog);
  expect(document.activeElement).toBe(opener);
});

test('the page is fixed from the first open dialog to the last', () => {
  const below = new Dialog();
  const above = new Dialog();
  expect([DialogCounter.totalDialogCount, document.body.style.position]).toEqual([2, 'fixed']);
  below.hide();
  expect(document.body.style.position).toBe('fixed');
  above.hide();
  expect([DialogCounter.totalDialogCount, document.body.style.position]).toEqual([0, '']);
});

test('texts that callers pass are never markup, and markup is clean', () => {
  const { widget } = new Dialog({
    headline: 'Delete <b>?',
    content: '<b>Sure?</b><img src="x" onerror="alert(1)">',
    okButtonText: '<OK>',
  });
  expect(widget.querySelector('h3')?.textContent).toBe('Delete <b>?');
  expect(widget.querySelector('.ok-button')?.textContent).toBe('<OK>');
  expect(widget.querySelector('.dialog-content')?.innerHTML).toBe('<b>Sure?</b><img src="x">');
});

function withSize(element: HTMLElement, size: Partial<Record<keyof HTMLElement, number>>): HTMLElement {
  for (const [name, value] of Object.entries(size))
    Object.defineProperty(element, name, { value, writable: true });
  return element;
}

test.each([
  [500, '100px'],
  [650, ''],
  [0, ''],
])('a box of %i px in a window of 700 px gets the margin "%s"', (height, margin) => {
  const dialog = new Dialog();
  withSize(dialog.widget, { offsetHeight: 700 });
  withSize(dialog._inner, { offsetHeight: height });
  centerDialogs();
  expect(dialog._inner.style.marginTop).toBe(margin);
});

describe('the wheel scrolls what is in the dialog, never the page behind it', () => {
  /** How far a text and the dialog around it are scrolled, of 200 pixels each. */
  test.each([
    ['a text in the middle', 'p', 50, 0, -10, false],
    ['a text at its end, which leads on to the rest', 'p', 200, 0, 10, false],
    ['a field at its end, where the rest waits', 'textarea', 200, 0, 10, true],
    ['all at its end', 'p', 200, 200, 10, true],
    ['all at its beginning', 'p', 0, 0, -10, true],
  ])('%s', (_, tag, ofText, ofDialog, deltaY, isBlocked) => {
    const content = document.createElement(tag);
    const { widget } = new Dialog({ content });
    for (const [box, scrollTop] of [
      [content, ofText],
      [widget, ofDialog],
    ] as const) {
      box.style.overflowY = 'auto';
      withSize(box, { scrollHeight: 300, clientHeight: 100, scrollTop });
    }
    const event = new WheelEvent('wheel', { deltaY, cancelable: true, bubbles: true });
    content.addEventListener('wheel', keepWheelInside);
    content.dispatchEvent(event);
    expect(event.defaultPrevented).toBe(isBlocked);
  });
});

test('the phone shows plain questions itself and is not asked for richer ones', async () => {
  const { getRuntime } = await import('../../core/slots/runtimeSlot');
  const ask = vi.spyOn(getRuntime(), 'confirm').mockResolvedValue(false);
  const answered = new Promise((resolve) => {
    new Dialog(
      { type: 'confirm', nativeUI: true, headline: 'Sure?', content: 'A&amp;B' },
      undefined,
      resolve,
    );
  });
  await answered;
  expect(ask).toHaveBeenCalledWith(expect.objectContaining({ title: 'Sure?', message: 'A&B' }));
  const rich = new Dialog({ type: 'confirm', nativeUI: true, content: document.createElement('form') });
  expect(Object.values(vel._dialogs)).toEqual([rich]);
  expect(ask).toHaveBeenCalledOnce();
});

test('the focus returns to the button that opened the dialog, also when that was made anew meanwhile', () => {
  const makeAnew = () => {
    document.body.querySelector('header')?.remove();
    const header = document.createElement('header');
    header.innerHTML = '<a href="/x">Edit</a><a href="/x">Open</a>';
    document.body.prepend(header);
    return header.querySelector('a');
  };
  makeAnew()?.focus();
  const dialog = new Dialog();
  const button = makeAnew();
  dialog.hide();
  expect(document.activeElement).toBe(button);
});

test('the focus goes to the button of a menu whose entry opened the dialog, for the menu has closed', () => {
  document.body.innerHTML =
    '<nav><a href="/">Home</a><button>Menu</button><div><a href="/x">Entry</a></div></nav>';
  const [button, entry] = document.body.querySelectorAll<HTMLElement>('button, div > a');
  // Nothing has a size here, which is how hidden elements are told.
  for (const element of [button, entry])
    element.getClientRects = () => [new DOMRect()] as unknown as DOMRectList;
  entry.focus();
  const dialog = new Dialog();
  entry.focus = () => {};
  dialog.hide();
  expect(document.activeElement).toBe(button);
});
