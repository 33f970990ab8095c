/*
 * Feeds made-up answers of the link-preview service to embedVideo and reads the resulting
 * placeholder back as a page would. The table covers which answers count as a video, and the tests
 * after it cover uploads, the order of pictures and escaping. What is compared is mostly the
 * player, which travels encoded inside an attribute of the placeholder.
 */
import { expect, test } from 'vitest';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { embedVideo, type LinkPreview } from './embedVideo';

/**
 * The address has no scheme on purpose: the expected players show "https:" put in front of it.
 */
const frame = '<iframe src="//player.example/4711"></iframe>';

/** The element that stored texts hold, and the player in it. */
function read(html = '') {
  // Parsing the markup, not searching the string, means that a text which broke out of its
  // attribute would show up as an element.
  const element = parseMarkup(html).firstElementChild as HTMLElement;
  return { element, player: decodeURIComponent(element.dataset.html ?? '') };
}

// The last column is the whole player, or undefined where embedVideo must give nothing.
test.each<[string, string, LinkPreview, string | undefined]>([
  [
    'a platform’s player, over a safe connection',
    'https://a.example/4711',
    { type: 'video', html: frame },
    '<iframe src="https://player.example/4711" class="video"></iframe>',
  ],
  [
    'a link that is called a video',
    'https://a.example/4711',
    { type: 'link', title: 'Video', html: frame },
    '<iframe src="https://player.example/4711" class="video"></iframe>',
  ],
  [
    'a file, however its ending is written',
    'https://a.example/Tour.MP4',
    { type: 'link' },
    '<video class="video" controls="" src="https://a.example/Tour.MP4"></video>',
  ],
  ['nothing of a page', 'https://a.example/about.html', { type: 'link', title: 'About' }, undefined],
])('embeds %s', (_, url, preview, player) => {
  const video = embedVideo({ url }, preview, false);
  expect(video && read(video.html).player).toBe(player);
});

// The address has no playable ending and the answer is empty, so the third argument alone makes
// this a video.
test('an uploaded video is one, whatever the service says of it', () => {
  expect(embedVideo({ url: 'https://a.example/media/video/upload/7' }, {}, true)?.html).toContain('data-url');
});

test('the editor’s own picture wins, and no text can leave its attribute', () => {
  // Both kinds of quotes are in the address: one could end the url() in the style, the other the
  // attribute around it.
  const own = { url: `https://a.example/a'b"c.jpg`, width: 100, height: 50 };
  const preview = {
    type: 'video',
    html: '<video></video>',
    title: '"><img src=x onerror=alert(1)>Tour',
    thumbnail_url: 'https://a.example/other.jpg',
    provider_name: 'Films',
  };
  const video = embedVideo({ url: 'https://a.example/4711', thumbnail: own }, preview, false);
  expect(video?.thumbnail).toEqual(own);
  const { element, player } = read(video?.html);
  expect(element.querySelector('img')).toBeNull();
  expect(element.className).toBe('mceNonEditable video films');
  // Without a height in the video, 270 is used; ' becomes %27 and " becomes %22.
  expect(element.getAttribute('style')).toBe(
    `height: 270px; background-image:url('https://a.example/a%27b%22c.jpg'); `,
  );
  expect(player).toContain('poster=');
});
