/*
 * Checks how tags in square brackets turn into links, players and a list below them. The helper
 * renders into a detached div, so the results have passed through both expansion and sanitizing.
 * One test compares the string that expansion alone returns.
 */
import { expect, test } from 'vitest';
import { expandSmartTags, renderSmartTags } from './renderSmartTags';

function render(markup: string, noList?: boolean): HTMLElement {
  const target = document.createElement('div');
  renderSmartTags(markup, target, noList);
  return target;
}

test('shows files and videos in place of their tags and lists them below', () => {
  // Parsing turns the &nbsp; into a character that the tag pattern accepts as a separator, and
  // &amp; into a plain "&". The plugin link is already markup, so it is only listed.
  const box = render(
    '<p>Plan: [attachment&nbsp;href="/f/a.PDF" title="Shift &amp; plan" size="2048"] ' +
      '[video href="/v/tour.mp4" title="Tour"] [video href="/v/old.mov"] [note 1]</p>' +
      '<a class="attachment plugin" href="/f/b.doc"><b class="title">Menu</b><i class="type">DOC</i></a>',
  );
  const file = box.querySelector('p .attachment');
  expect(file?.className).toBe('attachment pdf with-title with-size');
  expect(file?.querySelector('.inner > .title')?.textContent).toBe('Shift & plan');
  // The file name gets a part of its own only because there is a title; 2048 bytes are 2.0 KB.
  expect([...(file?.querySelector('.inner')?.childNodes ?? [])].map((node) => node.textContent)).toEqual([
    'PDF',
    'Shift & plan',
    'a.PDF',
    '2.0 KB',
  ]);
  expect(box.querySelector('video source')?.getAttribute('type')).toBe('video/mp4');
  expect(box.querySelector('p a[href="/v/old.mov"]')?.textContent).toBe('old.mov (Video) wiedergegeben');
  expect(box.querySelector('p')?.textContent).toContain('[note 1]');
  // Tags come first, in document order, and plugin links after them. A video without a title is
  // listed by its file name alone, without a type.
  expect([...box.querySelectorAll('.attachments li')].map((entry) => entry.textContent)).toEqual([
    'Shift & plan (PDF, 2.0 KB)',
    'Tour (MP4)',
    'old.mov',
    'Menu (DOC)',
  ]);
});

test('lists no file that is for a group', () => {
  const part = '<div data-widget-visible-onlyif-groups="g">[attachment href="/secret.pdf"]</div>';
  const box = render(`${part}[attachment href="/plan.pdf"]`);
  expect([...box.querySelectorAll('.attachments li')].map((entry) => entry.textContent)).toEqual([
    'plan.pdf (PDF)',
  ]);
});

test('the rest of a stored text stays as it is, also its players and styles', () => {
  // Text inside a style element is skipped, although this one matches the tag pattern.
  const sheet = '<style>a::after { content: "[attachment href=/a.pdf]" }</style>';
  const rest = `${sheet}<iframe src="/player"></iframe><section data-widget-src="x"></section>`;
  const markup = expandSmartTags(`${rest}[video href="/old.mov"]`, true);
  expect(markup).toBe(`${rest}<a href="/old.mov" target="_blank">old.mov (Video) wiedergegeben</a>`);
});

test('keeps the list away when nobody wants it or nothing was found', () => {
  expect(render('[attachment href="/a.pdf"]', true).querySelector('.attachments')).toBeNull();
  expect(render('<p>Text</p>').innerHTML).toBe('<p>Text</p>');
});

// In each row no usable address is left, so the tag gets no replacement and no list entry. The \t
// is a real tab, which browsers drop when they read an address.
test.each([
  ['an address that runs script', '[attachment href="javascript:alert(1)"]'],
  ['a video address that runs script', '[video href="java\tscript:alert(1)//a.mp4"]'],
  ['no address', '[attachment title="Plan"]'],
])('leaves a tag with %s as it is written', (_, tag) => {
  const box = render(tag);
  expect(box.textContent).toBe(tag);
  expect(box.children).toHaveLength(0);
});

// Titles are added as text nodes, and tags inside attributes are never visited. In the last row
// the decoded quotes end the address at "/a.pdf", and onclick becomes a tag attribute that no
// renderer copies.
test.each([
  '[attachment href="/a.pdf" title="&lt;img src=x onerror=alert(1)&gt;"]',
  `[attachment href="/a.pdf" preview="x');color:red;a:url('"]`,
  `<p title='[attachment href="/a.pdf" title="<img src=x onerror=alert(1)>"]'>Text</p>`,
  '[attachment href="/a.pdf&quot; onclick=&quot;alert(1)"]',
])('lets no tag write markup: %s', (markup) => {
  const box = render(markup);
  expect(box.querySelectorAll('img, [onclick], [onerror]')).toHaveLength(0);
  expect(box.querySelector<HTMLElement>('.preview')?.style.color ?? '').toBe('');
});
