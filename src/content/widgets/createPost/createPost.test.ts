/*
 * Takes the widget from its stored placeholder to the opened editor, with WidgetMgr rendering it
 * and a fake server answering. The helper builds the page and renders; the tests vary the phone
 * setting, the stored type and the rights. They share the document and `vel.mobile`, which is why
 * both are reset after each test. The bare import runs for its effects alone.
 */
import '../../../shell/modules';
import { afterEach, expect, test, vi } from 'vitest';
import { domUtil } from '../../../core/dom/domUtil';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import { zarn } from '../../../core/registry/zarn';
import { fakeServer } from '../../../core/requests/fakeServer';
import { vel } from '../../../core/root/vel';
import { WidgetMgr } from '../WidgetMgr';

// Vitest moves this call above the imports, so the modules under test already get the loader that
// loads nothing.
vi.mock('../../../core/texts/editorTexts', () => ({ loadEditorTexts: async () => {} }));

/** Shows the widget on a page for somebody with these rights in its channel. */
async function show(type: string, rights: string[]) {
  const server = fakeServer(() => ({
    body: { id: 'c7', pluginID: 'news', contentType: 'articles', rights },
  }));
  // The round button looks for the nearest `.page` to stand in and for `.scrolling` to listen to,
  // so both have to be there.
  const page = domUtil.createEl('div', 'page', '<div class="scrolling"></div>', null, document.body);
  const text = page.firstElementChild as HTMLElement;
  text.innerHTML =
    '<div data-widget-src="internal://corvane.content.widgets.CreatePost" data-widget-title="Ideas" ' +
    `data-widget-on-card="true" data-widget-conf-channel-id="../c7" data-widget-conf-type="${type}"></div>`;
  const manager = new WidgetMgr('test');
  await manager.render(text);
  // The stored id is `../c7`; getValues strips the unsafe parts, so the only request asks for `c7`
  // and doesn't climb in the path.
  expect(server.requests).toMatchObject([{ path: '/api/installations/c7' }]);
  return { page, text, manager, button: page.querySelector('button') };
}

afterEach(() => {
  vel.mobile = false;
  document.body.replaceChildren();
});

// On a phone, just the type `field` keeps the row, so an empty type gives the round button.
// Elsewhere even `fab` gives the row.
test.each([
  [false, 'fab', 'field'],
  [true, '', 'fab'],
  [true, 'field', 'field'],
])('with phone %s and type "%s" a %s begins a post in the channel', async (isMobile, type, form) => {
  vel.mobile = isMobile;
  const openEditor = vi.fn();
  zarn.setModule('corvane.ui.editor', { id: 'editor', show: openEditor });
  // Navigation and the editor module end in the same mock, so the test holds whichever way the
  // click takes.
  vi.spyOn(navigationMgr, 'goTo').mockImplementation((_, data) => openEditor(data));
  const { page, text, manager, button } = await show(type, ['CONTRIBUTE']);
  expect(button?.className).toContain(form);
  // The round button stands outside the text, without title or card.
  expect(text.contains(button)).toBe(form === 'field');
  expect(Boolean(text.querySelector('.content-widget-title, .widget-on-card'))).toBe(form === 'field');
  button?.click();
  await vi.waitFor(() =>
    expect(openEditor).toHaveBeenCalledWith(expect.objectContaining({ channelID: 'c7' })),
  );
  manager.dispose();
  // The round button hangs in the page and not in the text, so this also shows that disposing
  // clears the portal.
  expect(page.querySelector('button')).toBeNull();
  vi.restoreAllMocks();
});

test('who may not write there sees nothing', async () => {
  const { page } = await show('field', []);
  expect(page.textContent).toBe('');
  // The placeholder asks for a title and a card, but without a control the widget has both
  // ignored.
  expect(page.querySelector('.widget-on-card')).toBeNull();
});
