import { beforeEach, expect, test, vi } from 'vitest';
import type { Post, PostContent } from '../../../core/records/post';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import type { FeedRendererOptions } from '../FeedRendererOptions';
import { createCard } from './createCard';

const sentences: Record<string, string> = { 'post.meta.author.published': 'By {0} in <{1}>, {2}' };
// Without a listed sentence the result is the key and its values: "post.like.count" with 3 becomes
// "post.like.count 3", and a key alone is trimmed.
vi.spyOn(i18n, 'get').mockImplementation(
  (key: string, values?: unknown) => sentences[key] ?? `${key} ${[values ?? []].flat()}`.trim(),
);
// vel is one object shared by all tests, and some switch its flags on. Without this reset a phone
// or public setting would leak into the next test.
beforeEach(() => Object.assign(vel, { mobile: false, touch: false, isPublic: false }));

const active = { likingAllowed: true, likingEnabled: true, commentingAllowed: true, commentingEnabled: true };
/**
 * The later arguments win: options can replace the type "posts", and more can replace any field of
 * the record, such as its channel.
 */
function draw(
  content: PostContent,
  options: FeedRendererOptions = {},
  more: Partial<Post> = {},
): HTMLElement {
  const channel = { id: 'c', contentType: 'articles' } as Post['channel'];
  const post: Post = {
    id: '1',
    channel,
    published: '2026-01-01',
    contents: { en_US: content },
    ...active,
    ...more,
  };
  return createCard(post, 0, { type: 'posts', ...options });
}
const text = (card: HTMLElement, selector: string) => card.querySelector(selector)?.textContent;
const words = (length: number) => 'word '.repeat(length / 5).trim();

// The card sits at place 0, so the enlarging option makes it large and raises the limit in getText
// from 150 to 300.
test.each([
  [{}, 150],
  [{ useFirstPostEnlarging: true }, 300],
])('with %o a card says up to %i characters and points to the rest', (options, length) => {
  const card = draw({ teaser: words(400) }, options);
  const [said] = text(card, '.content')?.split(' [...]') ?? [];
  expect(said?.length).toBeLessThanOrEqual(length);
  // The lower bound leaves room for a cut between words but fails if far too much is dropped.
  expect(said?.length).toBeGreaterThan(length - 10);
  expect(card.querySelector('.read-more')).not.toBeNull();
});

test.each([' ', '&nbsp;', '&#160;'])('a file that a text names with "%s" is a link', (blank) => {
  const content = `<p>[attachment${blank}href="/plan.pdf"]</p>`;
  expect(draw({ content }, { type: 'postView' }).querySelector('p a')?.getAttribute('href')).toBe(
    '/plan.pdf',
  );
});

test('texts are shown as they are written, whatever signs they hold', () => {
  const title = 'R&D <img src=x onerror=alert(1)>';
  // Only the teaser is written with entities, since createTeaser decodes it; the other fields are
  // plain text and must come out unchanged.
  const all = {
    title,
    kicker: title,
    subtitle: title,
    imageCaption: title,
    teaser: 'R&amp;D &lt;img src=x&gt;',
    content: 'Hi',
  };
  for (const type of ['posts', 'postView'] as const) {
    const card = draw(all, { type }, { externalID: title, source: { name: title } });
    // The record has no picture, so an img element could only come from a text read as markup.
    expect(card.querySelector('img')).toBeNull();
    expect(text(card, '.headline-text')).toBe(title);
    expect(card.getAttribute('aria-label')).toBe(title);
  }
  // Teaser, kicker and original number are missing from an ordinary feed card, so they are checked
  // on the post in full.
  const detail = draw(all, { type: 'postView' }, { externalID: title });
  expect([text(detail, '.teaser'), text(detail, '.kicker')]).toEqual(['R&D <img src=x>', title]);
  expect(text(detail, '.original-id')).toContain(title);
});

test('one sentence says who published a post, where and when', () => {
  // displayAuthor selects the sentence key with the author, the one key that has a real sentence
  // above.
  const channel = { id: 'c', contentType: 'articles', displayAuthor: true } as Post['channel'];
  const author = { id: 'u', firstName: 'R&D' } as Post['author'];
  const card = draw({ content: 'Hi' }, { type: 'postView' }, { channel, author });
  expect(text(card, '.metainformation')).toMatch(/^By R&D in <.*>, \S/);
  expect(text(card, '.metainformation [data-author-id="u"]')).toBe('R&D');
});

// The total includes the reader's own like while the sentence counts the others: 3 likes with the
// own one say 2.
test.each([
  [0, false, 'post.like.count.only 0'],
  [1, false, 'post.like.count.single 1'],
  [3, false, 'post.like.count 3'],
  [1, true, 'post.like.count.isLiked.only 0'],
  [2, true, 'post.like.count.isLiked.single 1'],
  [3, true, 'post.like.count.isLiked 2'],
])('%i likes, with the own one: %s', (total, isLiked, said) => {
  const likes = { total, isLiked };
  expect(text(draw({}, { type: 'postView' }, { likes }), '.likes')).toBe(said);
  // In a feed the bare total is visible and the sentence moves to the label for screen readers.
  const count = draw({}, {}, { likes }).querySelector('.likes');
  expect([count?.getAttribute('aria-label'), count?.lastChild?.textContent]).toEqual([said, `${total}`]);
});

test('visitors of the public area can only share a post', () => {
  vel.isPublic = true;
  const more = {
    sharingAllowed: true,
    sharingEnabled: true,
    acknowledgingAllowed: true,
    acknowledgingEnabled: true,
  };
  const card = draw({ title: 'Hi' }, { type: 'postView', noInteractions: true }, more);
  // The first class names a button's action, so the list shows exactly which buttons exist.
  const buttons = [...card.querySelectorAll('button')].map(({ className }) => className.split(' ')[0]);
  expect([buttons, card.querySelector('.interactions, .badges')]).toEqual([['action-share'], null]);
});

test('on phones the whole card is one link, which its parts are not', () => {
  vel.mobile = true;
  const card = draw({ title: 'Hi', teaser: 'There' });
  // An anchor may not contain another, hence no inner links once the card has its own address.
  expect([card.getAttribute('href'), card.querySelectorAll('a').length]).toEqual([
    '/content/news/article/1',
    0,
  ]);
});
