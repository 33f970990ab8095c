/*
 * Puts stored markup into the page and checks what blocks make of it: how they draw, hide, move
 * and return to their stored form, and how blocks handed over by scripts join them. The helpers
 * build panels, wait until the blocks have drawn, and read which panels are open. Defined
 * elements, the block catalogue and the feature flags last beyond a single test, so the test that
 * lists all block names must run before the one that adds old-block.
 */
import { vel } from '../../core/root/vel';
import '../../shell/modules';
import { act, fireEvent } from '@testing-library/react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { SessionUser } from '../../core/records/user';
import { fakeServer } from '../../core/requests/fakeServer';
import { authMgr } from '../../core/session/authMgr';
import { WidgetMgr } from '../widgets/WidgetMgr';
import '../widgets/widgetBundle';
import { expandAccordionPath } from './accordion/expandAccordionPath';
import { contentBlockRegistry } from './ContentBlockRegistry';
import { renderBlockHTML, toBlockAttributes } from './editor/blockMarkup';
import type { ExternalBlock } from './external/createExternalBlockBase';

// Once is enough, as a window keeps its element definitions; when initialize defines the blocks
// again, names that are taken are passed over.
beforeAll(() => contentBlockRegistry.defineBlocks());
// The default reader belongs to the group sales, on which the visibility cases rest.
beforeEach(() => {
  document.body.replaceChildren();
  vi.spyOn(authMgr, 'getUser').mockReturnValue({ id: 'u1', groupIDs: ['sales'] } as SessionUser);
});

/** Blocks draw themselves a moment after they have come. */
const settle = () => act(async () => {});
async function show(markup: string): Promise<HTMLElement> {
  const text = domUtil.createEl('div', null, markup, null, document.body);
  await settle();
  return text;
}

/**
 * Makes the stored form that the accordion looks for. Titles and contents go in as markup, so a
 * content can hold another accordion.
 */
const panels = (...texts: [title: string, content: string][]) =>
  texts
    .map(
      ([title, content]) =>
        `<div data-panel=""><div data-title="">${title}</div><div data-content="">${content}</div></div>`,
    )
    .join('');
const opened = (text: Element) =>
  [...text.querySelectorAll('[aria-expanded="true"] > [data-title]')].map(({ textContent }) => textContent);

test('an accordion keeps what is in it, wherever it goes, and is stored as it came', async () => {
  const inner = `<accordion-block>${panels(['C', '<b>Deep</b>'])}</accordion-block>`;
  const stored = `<accordion-block auto-collapse="true">${panels(['A', `<p>One</p>${inner}`], ['B', ''])}</accordion-block>`;
  // Not through show, which would wait: block and word have to be taken before anything is drawn,
  // so that toBe can prove that the same node was moved, not copied.
  const text = domUtil.createEl('div', null, stored, null, document.body);
  const [block, word] = ['accordion-block', 'b'].map((selector) => text.querySelector(selector) as Element);
  await settle();
  expect(text.querySelector('b')).toBe(word);
  fireEvent.click(text.querySelector('button') as Element);
  expect(opened(text)).toEqual(['A']);

  // Moving disconnects and connects the block in one go. By the time its microtasks run it is
  // connected again and still drawn, so nothing is unmounted and A stays open.
  document.body.append(block);
  await settle();
  expect(opened(document.body)).toEqual(['A']);
  block.remove();
  await settle();
  // Out of the document the block gives its nodes back, and the class that attach added goes
  // without leaving an empty attribute.
  expect(block.outerHTML).toBe(stored);
  text.append(block);
  await settle();
  expect([text.querySelectorAll('button').length, text.querySelector('b')]).toEqual([3, word]);
});

test('widgets in an accordion come to their place in it', async () => {
  const widget = '<div data-widget-src="internal://corvane.content.widgets.StaticContent">Lunch</div>';
  const text = domUtil.createEl('div', null, null, null, document.body);
  text.innerHTML = `<accordion-block>${panels(['A', widget])}</accordion-block>`;
  // Rendering starts before the accordion has drawn itself, which waits for a microtask, so the
  // placeholder still stands in the stored content at that point.
  await act(() => new WidgetMgr('test').render(text));
  expect(text.querySelector('.frame .static-content-widget')?.textContent).toBe('Lunch');
});

test('a place in closed panels is opened, and the one before closed', async () => {
  const inner = `<accordion-block>${panels(['Inner', '<i>a</i>'])}</accordion-block>`;
  const text = await show(
    `<accordion-block>${panels(['Outer', inner], ['Other', '<b>b</b>'])}</accordion-block>`,
  );
  const [first, second] = ['i', 'b'].map((selector) => text.querySelector(selector) as Element);
  const go = (target: Element, previous?: Element) =>
    act(async () => {
      expandAccordionPath(target, previous);
      // Panels around the previous place are closed in a timer, which this longer one lets pass.
      await new Promise((resolve) => setTimeout(resolve, 5));
    });
  await go(first);
  expect(opened(text)).toEqual(['Outer', 'Inner']);
  await go(second, first);
  expect(opened(text)).toEqual(['Other']);
});

// With a reader from sales, one matching group in the onlyif list "it,sales" is enough.
test.each([
  ['group-visibility-onlyif="it,sales"', true],
  ['group-visibility-onlyif="it"', false],
  ['group-visibility-unless="sales"', false],
  ['device-visibility="none"', false],
])('a block with %s shows: %s', async (attributes, isShown) => {
  const text = await show(`<accordion-block ${attributes}>${panels(['A', 'B'])}</accordion-block>`);
  expect(text.querySelectorAll('accordion-block button')).toHaveLength(isShown ? 1 : 0);
  // A block that isn't visible removes itself, so not even an empty element stays.
  expect(text.childElementCount).toBe(isShown ? 1 : 0);
});

test('a block shows its title as text, with a safe link', async () => {
  // The parser turns the entities into real angle brackets in the attribute's value, so the title
  // would become an image if it were put in as markup.
  const attack = '&lt;img src=x onerror=alert(1)&gt;';
  const frame = `on-card="true" widget-title="${attack}"`;
  const text = await show(
    `<accordion-block ${frame} title-link="/a"></accordion-block><accordion-block ${frame} title-link="javascript:alert(1)"></accordion-block>`,
  );
  const titles = [...text.querySelectorAll('h2')];
  expect(titles.map(({ textContent }) => textContent)).toEqual(Array(2).fill('<img src=x onerror=alert(1)>'));
  expect(titles.map((title) => title.querySelector('a')?.getAttribute('href'))).toEqual(['/a', undefined]);
});

test('a mention says what its writer said, or who the reader is', async () => {
  vi.spyOn(authMgr, 'getUser').mockReturnValue({
    id: 'u1',
    profile: { firstName: 'Ada', lastName: 'O' },
  } as never);
  const text = await show(
    '<mention-block user-id="u2" label="@Bo &lt;b&gt;B&lt;/b&gt;">@Bo</mention-block><mention-block user-id="u1" label="@Old">@Old</mention-block>',
  );
  const links = [...text.querySelectorAll('a')].map((link) => [link.textContent, link.getAttribute('href')]);
  expect(links).toEqual([
    ['@Bo B', '/profile/u2'],
    ['@Ada O', '/profile/u1'],
  ]);
});

test('a site is embedded only from the web, and as tall as the device wants it', async () => {
  vel.mobile = true;
  const text = await show(
    '<embedded-block url="https://trains.example" height-mobile="300" enable-scrolling="false"></embedded-block>' +
      '<embedded-block url="javascript:alert(1)"></embedded-block><embedded-block></embedded-block>',
  );
  // One frame for three blocks: a javascript address and a missing one draw none.
  const frames = [...text.querySelectorAll('iframe')];
  expect(frames.map((frame) => [frame.src, frame.height, frame.getAttribute('scrolling')])).toEqual([
    ['https://trains.example/', '300', 'no'],
  ]);
  vel.mobile = false;
});

test('who joins a group is told of no failure, whatever the server answers', async () => {
  // jsdom lacks it.
  vi.stubGlobal('CSS', { escape: String });
  const server = fakeServer(() => ({ body: { id: 'it' } }));
  const discover = vi.spyOn(api, 'discover').mockReturnValue(new PendingCall<never>().resolve());
  const refresh = vi.spyOn(navigationMgr, 'refreshAllPages').mockReturnValue();
  vi.spyOn(authMgr, 'refreshMenu').mockResolvedValue(undefined);
  const text = await show('<group-subscription-block group-id="it"></group-subscription-block>');
  fireEvent.click(text.querySelector('button') as Element);
  await vi.waitFor(() => expect(refresh).toHaveBeenCalledOnce());
  expect([server.requests[0].method, discover.mock.calls.length]).toEqual(['PUT', 1]);
  expect(document.querySelector('.growl')).toBeNull();
});

test('blocks of other makers draw themselves with their settings', async () => {
  vi.spyOn(authMgr, 'hasUser').mockReturnValue(true);
  // On mobile, external blocks need a second flag, which isn't set here, so the first initialize
  // asks the server for nothing.
  vel.mobile = true;
  const widgets = [{ elements: ['odd-block'] }, { url: '/x.js', elements: ['lunch-block'] }];
  const server = fakeServer(() => ({ body: { data: widgets } }));
  featureFlags.setDeployedFlags(['third_party_widgets']);
  await contentBlockRegistry.initialize();
  expect(server.requests).toHaveLength(0);
  vel.mobile = false;
  await contentBlockRegistry.initialize();
  expect(server.requests).toHaveLength(1);
  expect([...document.scripts].map((script) => script.getAttribute('src'))).toEqual(['/x.js']);
  // The list from the server is enough for cleaned texts to keep the element; no script has
  // defined it yet.
  expect(sanitize('<lunch-block>Soup</lunch-block>')).toBe('<lunch-block>Soup</lunch-block>');

  const clear = vi.fn();
  window.defineBlock({
    blockDefinition: {
      name: 'lunch-block',
      attributes: ['widget-title', 'dishes'],
      configurationSchema: {},
      factory: (Base) =>
        class extends Base {
          override renderBlock(container: HTMLElement) {
            container.textContent = JSON.stringify(this.parseAttributes());
          }
          override unmountBlock = clear;
        },
    },
  });
  const text = await show(renderBlockHTML('lunch-block', { 'widget-title': 'Lunch', dishes: ['Soup'] }));
  // The title is drawn by the frame around the block, so the parsed settings hold only the dishes.
  expect(text.textContent).toBe('Lunch{"dishes":["Soup"]}');
  const block = text.firstElementChild as ExternalBlock;
  // Makers who store settings themselves set every attribute that it names.
  expect(block.parseConfig({ dishes: '', price: 0 })).toEqual({ price: '0' });
  act(() => void Object.assign(block, { widgetTitle: 'Supper', isOnCard: true }));
  expect([text.querySelector('h2')?.textContent, block.getAttribute('on-card')]).toEqual(['Supper', 'true']);
  text.replaceChildren();
  await settle();
  expect(clear).toHaveBeenCalled();

  // The name is refused before the block gets into the catalogue, so the list below doesn't
  // contain it.
  const broken = { name: 'script', attributes: [], configurationSchema: {}, factory: vi.fn() };
  expect(() => window.defineBlock({ blockDefinition: broken })).toThrow('script');
  expect(contentBlockRegistry.editorCustomElementsDefinition).toBe(
    '~mention-block,animation-block,accordion-block,group-subscription-block,user-profile-block,embedded-block,news-slider-block,lunch-block',
  );
});

test('a block that was compiled for older browsers is drawn once, whatever it notes on itself', async () => {
  // A function instead of a class, which calls its base without new; native classes throw at such
  // a call, so the base has to allow for it.
  const factory = (Base: CustomElementConstructor) => {
    const OldBlock = function (this: object) {
      return Base.call(this);
    };
    Object.setPrototypeOf(OldBlock, Base);
    OldBlock.prototype = Object.create(Base.prototype);
    OldBlock.prototype.constructor = OldBlock;
    OldBlock.prototype.renderBlock = function (this: Element, container: HTMLElement) {
      // Drawing changes a setting of the block itself; if that led to another drawing, the count
      // would go past 1.
      this.setAttribute('times', `${Number(this.getAttribute('times')) + 1}`);
      container.textContent = `Drawn ${this.getAttribute('times')}`;
    };
    return OldBlock as unknown as CustomElementConstructor;
  };
  await contentBlockRegistry.initialize();
  const blockDefinition = { name: 'old-block', attributes: ['times'], configurationSchema: {}, factory };
  window.defineBlock({ blockDefinition });
  expect((await show('<old-block></old-block>')).textContent).toBe('Drawn 1');
});

test('settings become attributes', () => {
  // Null and the empty text are left out, while false and 0 count as values and are kept.
  expect(toBlockAttributes({ a: false, b: 0, c: '', d: null, e: ['x'] }, String)).toEqual({
    a: 'false',
    b: '0',
    e: 'x',
  });
});
