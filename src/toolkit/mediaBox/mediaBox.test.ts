/*
 * Checks how a post's markup turns into a grid of figures and file links, and what the viewer
 * receives when a figure is clicked. Tests pass HTML strings to `createMediaBox`, mostly through
 * `build`, and read classes, data attributes and texts off the element that comes back. Only
 * `bridge.openGallery` is replaced, so its arguments can be inspected.
 */
import { expect, test, vi } from 'vitest';
import { bridge } from '../../core/bridge/bridge';
import { createMediaBox } from './createMediaBox';

const images = (count: number) =>
  Array.from({ length: count }, (_, index) => `<img src="/${index}.jpg" width="1600" height="900">`).join('');
/**
 * The cast holds only for markup with media; without any the result is `false`, which the last
 * test gets by calling the function directly.
 */
const build = (...args: Parameters<typeof createMediaBox>) => createMediaBox(...args) as HTMLElement;

// With a link, five of the nine figures show and the link counts the other four, 9 - 5 = 4. The
// class stays `count-6` even when all nine show.
test.each([
  ['with a link', true, false, 5, '+4'],
  ['without a link', false, false, 6, undefined],
  ['in full', true, true, 9, undefined],
])('nine images %s', (_, hasLink, showAll, count, more) => {
  const box = build(images(9), hasLink ? document.createElement('a') : null, showAll);
  expect(box.querySelectorAll('figure')).toHaveLength(count);
  expect(box.querySelector('a.more')?.textContent?.slice(0, 2)).toBe(more);
  expect([box.className, box.dataset.count]).toEqual(['media pig-grid count-6', '9']);
});

test('opens the viewer at the image that was chosen, whatever stands between them', () => {
  const openGallery = vi.spyOn(bridge, 'openGallery').mockResolvedValue();
  const file = '<a class="attachment" href="/plan.PDF"><span class="title">/files/plan.PDF</span></a>';
  const box = build(
    `${images(1)}${file}<div class="picture-gallery"><figure data-src="/hall.jpg"></figure></div>`,
  );
  const [first, second] = box.querySelectorAll('figure');
  second.click();
  expect(openGallery).not.toHaveBeenCalled();
  // Until its image has loaded, a click on the figure opens nothing, so the load event is sent by
  // hand between the two clicks.
  second.querySelector('img')?.dispatchEvent(new Event('load'));
  second.click();
  expect(openGallery.mock.calls[0][0].map(({ src }) => src)).toEqual(['/0.jpg', '/hall.jpg']);
  // The file between the images takes no place in the list, so the second figure has index 1.
  expect(openGallery.mock.calls[0][1]).toBe(1);
  expect(first.dataset.id).toBe('0');
  const link = box.querySelector('a');
  expect([link?.className, link?.textContent, link?.target]).toEqual([
    'clickable pdf no-bg',
    'plan.PDF',
    '_blank',
  ]);
});

test('pictures and files that are for a group are not for everybody', () => {
  const part = (name: string, media: string) => `<div ${name}="g">${media}</div>`;
  const hidden = part('data-widget-visible-onlyif-groups', '<a class="attachment" href="/plan.pdf">Plan</a>');
  expect(build(images(1) + hidden + part('group-visibility-unless', images(2))).dataset.count).toBe('1');
});

test('a post without media has no grid, a single upright image a narrow one', () => {
  expect(createMediaBox('<p>Text</p>')).toBe(false);
  const box = build('<img src="/a.jpg" width="900" height="1200">');
  expect([box.classList.contains('portrait'), box.style.maxWidth]).toEqual([true, '315px']);
});
