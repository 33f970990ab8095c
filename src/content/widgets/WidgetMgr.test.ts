/*
 * Runs the manager on placeholder markup and checks what is left in the text. Most cases go
 * through `show`, which waits for the whole render; the test of late widgets calls `render`
 * itself, since it has to act while a widget is still being built. The last test needs no manager
 * and checks only the markup that a section stores.
 */
import '../../shell/modules';
import { expect, test, vi } from 'vitest';
import { domUtil } from '../../core/dom/domUtil';
import type { SessionUser } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { ContentWidget } from './ContentWidget';
import { Section } from './section/Section';
import { WidgetMgr } from './WidgetMgr';

/**
 * The attributes go into the markup as they are, so their values must come escaped.
 */
const placeholder = (type: string, attributes = '', content = '') =>
  `<div data-widget-src="internal://corvane.content.widgets.${type}" ${attributes}>${content}</div>`;

async function show(markup: string) {
  const text = domUtil.createEl('div', null, markup, null, document.body);
  const manager = new WidgetMgr('test');
  await manager.render(text);
  return { text, manager };
}

test('a widget shows its title as text and its further widgets, and what fails leaves no trace', async () => {
  const inner = placeholder('StaticContent', 'data-widget-title="Inner" class="wide"', '<p>Lunch</p>');
  // The title is escaped twice over: parsing the attribute gives markup with an image and an
  // escaped ampersand, and only the text of that markup may show. `Fireworks` can't be loaded, so
  // its element goes together with "Bang".
  const { text } = await show(
    placeholder(
      'Section',
      'data-widget-title="&lt;img src=x onerror=alert(1)&gt;News &amp;amp; Events --> 2027" data-widget-on-card="true"',
      `<div>${inner}${placeholder('Fireworks', '', 'Bang')}</div>`,
    ),
  );
  const titles = [...text.querySelectorAll('.content-widget-title')].map((title) => title.textContent);
  expect(titles).toEqual(['News & Events --> 2027', 'Inner']);
  expect(text.querySelector('.section-wrapper.widget-on-card .static-content-wrapper.wide')).not.toBeNull();
  expect(text.textContent).toBe(`${titles.join('')}Lunch`);
  expect(text.querySelector('[data-react-values], [contenteditable], .hide-widget')).toBeNull();
});

// The reader belongs to `sales` alone. A blank after the comma counts as part of the id, so "it,
// sales" doesn't match. An environment condition outweighs the device setting: "wide" shows what
// "none" would hide.
test.each([
  ['for a member', 'data-widget-visible-onlyif-groups="it,sales"', true],
  ['for others', 'data-widget-visible-onlyif-groups="it"', false],
  ['with a blank in the list', 'data-widget-visible-onlyif-groups="it, sales"', false],
  ['unless for a member', 'data-widget-visible-unless-groups="sales"', false],
  ['on the web', 'data-widget-conf-device-visibility="desktop"', true],
  ['on no device', 'data-widget-conf-device-visibility="none"', false],
  [
    'by an own condition',
    'data-widget-conf-device-visibility="none" data-widget-visible-onlyif-environment="wide"',
    true,
  ],
  ['by an unknown condition', 'data-widget-visible-unless-environment="moon"', true],
])('visibility %s', async (_, attributes, isShown) => {
  vi.spyOn(authMgr, 'getUser').mockReturnValue({ groupIDs: ['sales'] } as SessionUser);
  const { text } = await show(placeholder('StaticContent', attributes, 'Prices'));
  expect(text.textContent).toBe(isShown ? 'Prices' : '');
  vi.restoreAllMocks();
});

test('a widget that may be empty shows when it has something, and one that comes late ends at once', async () => {
  const made: Slow[] = [];
  const finish: (() => void)[] = [];
  class Slow extends ContentWidget {
    static readonly registryName = 'corvane.content.widgets.Slow';
    protected readonly kind = 'slow';
    override readonly mayBeEmpty = true;
    override dispose = vi.fn();
    protected _initUI(): Promise<void> {
      made.push(this);
      return new Promise((resolve) => finish.push(resolve));
    }
  }
  zarn.setModule(Slow.registryName as never, Slow as never);
  const text = domUtil.createEl('div', null, placeholder('Slow', 'data-widget-conf-hide-if-empty="true"'));
  const manager = new WidgetMgr('test');
  const isHidden = () => text.firstElementChild?.classList.contains('hide-widget');

  const first = manager.render(text);
  // Until the widget is being built, `made` is empty and the check throws, so `waitFor` tries
  // again. Then `pop` takes out the resolver and calls it, which leaves `finish` empty for the
  // second round.
  await vi.waitFor(() => finish.pop()?.() ?? expect(made).toHaveLength(1));
  await first;
  expect(isHidden()).toBe(true);
  made[0].config.onShow?.(made[0].widget as HTMLElement);
  expect(isHidden()).toBe(false);

  text.innerHTML = placeholder('Slow');
  const second = manager.render(text);
  await vi.waitFor(() => expect(made).toHaveLength(2));
  // Swaps the manager's list while the second widget is unfinished. When its build ends,
  // `renderWidget` finds another list than the one it started with, ends the widget and doesn't
  // put it into the text.
  manager.dispose();
  expect(made[0].dispose).toHaveBeenCalledOnce();
  for (const end of finish) end();
  await second;
  expect(made[1].dispose).toHaveBeenCalledOnce();
  expect(text.querySelector('.slow-wrapper')).toBeNull();
});

// Surplus columns join the last one that is left: three into two gives A and BC. Lacking ones are
// added empty, and an unknown type gives a single column.
test.each([
  ['50-50', ['A', 'BC']],
  ['25-25-25-25', ['A', 'B', 'C', '']],
  ['unknown', ['ABC']],
])('a section keeps all it holds when its columns become %s', (columnGridType, contents) => {
  const columns = ['A', 'B', 'C'].map((content) => `<div>${content}</div>`).join('');
  const markup = `<div><div class="ui-commons__section__wrapper">${columns}</div></div>`;
  const code = Section.getCode({ columnGridType }, markup);
  expect(code).toContain(contents.map((content) => `<div>${content}</div>`).join('\n'));
});
