/*
 * Checks what PostModel derives from a raw post record: kind and address, author, switches, teaser
 * and what is shared. The model helper builds a small record with English texts, and each test
 * adds just the fields it is about. Some tests also build a PostEntity from the same data, to show
 * where the post itself differs from its card and where the two agree. Texts that the models look
 * up are set with i18n.set in the tests that compare them.
 */
import { expect, test } from 'vitest';
import type { Post, PostContent } from '../../core/records/post';
import { i18n } from '../../core/texts/i18n';
import { stripTags } from '../../toolkit/text/plainText';
import { PostEntity } from './PostEntity';
import { PostModel } from './PostModel';

/**
 * The cast lets a test give just the fields that matter here.
 */
const channel = (contentType?: string) => ({ id: 'c1', pluginID: 'news', contentType }) as Post['channel'];
/**
 * The further fields are spread last, so contents given there replace the text argument.
 */
const model = (more: Partial<Post>, text: PostContent = {}) =>
  new PostModel({ id: 'p1', entityType: 'post', contents: { en_US: text }, ...more });

// Without a channel, or with a kind such as podcasts, a post counts as an article.
test.each([
  ['articles', '/content/news/article/p1', {}],
  ['articles', '/content/news/article/p1', { channel: channel('podcasts') }],
  ['updates', '/content/news/update/p1', { channel: channel('updates') }],
  [
    'pictures',
    '/content/news/collection/p1',
    { channel: channel('pictures'), source: { collection: { childrenIDs: [] } } },
  ],
] satisfies [string, string, Partial<Post>][])('a post of the %s lies at %s', (kind, link, post) => {
  expect(model(post)).toMatchObject({ contentType: kind, link });
});

// An authorID without an author record means a deleted user, and that wins over the name of the
// source. The app's title is the last resort.
test('a post is attributed to its author, else to where it comes from', () => {
  i18n.set('user.deleted', 'Deleted user');
  i18n.set('app.title', 'Kesmo One');
  const names = [
    { author: { id: 'u1', firstName: 'Ada', lastName: '<img src=x onerror=alert(1)>' }, authorID: 'u1' },
    { authorID: 'u1', source: { name: 'Press' } },
    { source: { name: 'Press' } },
    {},
  ].map((post) => model(post).authorName);
  // The markup in the last name comes back unchanged, because authorName is plain text and must be
  // shown as such.
  expect(names).toEqual(['Ada <img src=x onerror=alert(1)>', 'Deleted user', 'Press', 'Kesmo One']);
});

// Each feature needs both its allowed and its enabled or highlighted field. Here one of the two is
// missing every time, so all of them stay off.
test('what is switched on counts only where the channel allows it, and missing counts are none', () => {
  const post = model({
    likingEnabled: true,
    commentingAllowed: true,
    highlighted: true,
    sharingEnabled: true,
  });
  expect(post).toMatchObject({
    likesActive: false,
    commentsActive: false,
    isHighlighted: false,
    shareActive: false,
    hasBadges: false,
    likeCount: 0,
    commentCount: 0,
    likedByMe: false,
  });
});

test('cards show what was written for them, the post itself what was written for it', () => {
  const text: PostContent = {
    title: 'Title',
    feedTitle: 'Short title',
    teaser: 'Teaser',
    feedTeaser: 'Look<script>alert(1)</script> <a href="javascript:alert(1)">here</a>',
    content: '<p>Body</p>',
  };
  const card = model({}, text);
  expect([card.title, card.shouldRenderReadMore]).toEqual(['Short title', true]);
  // The script goes together with its content, while the link loses its address but keeps its
  // words.
  expect(card.teaser).toBe('Look <a>here</a>');
  // The entity reads the same record yet passes over feedTitle and feedTeaser.
  expect(new PostEntity(card.data)).toMatchObject({
    title: 'Title',
    teaser: 'Teaser',
    content: '<p>Body</p>',
  });
});

// The short flag is enough by itself, whatever the teaser says.
test('a card leads on to a text that lists leave out', () => {
  expect(model({ short: true }, { teaser: 'Teaser' }).shouldRenderReadMore).toBe(true);
});

test('an article without a teaser shows the beginning of its text', () => {
  // Twelve characters, sixty times, make 720, well beyond the limit, so the text has to be cut.
  const card = model({}, { content: `<p>${'A few words '.repeat(60)}</p>` });
  expect(card.teaser.length).toBeLessThan(310);
  expect([card.teaser.endsWith(' …'), card.shouldRenderReadMore]).toEqual([true, true]);
});

// The media box is taken out of the markup and handed over as items, so a picture isn't shown
// twice. Card and entity have to agree on the text that remains.
test('the media of an update stand below its text', () => {
  const content =
    '<p>Mind the <b>step</b></p><div class="media-box"><img src="/a.jpg" width="800" height="600"></div>';
  const post = { channel: channel('updates'), contents: { en_US: { content } } };
  const card = model(post);
  expect(card.teaser).toBe('<p>Mind the <b>step</b></p>');
  expect(card.mediaBox).toMatchObject([{ type: 'image', filename: '/a.jpg' }]);
  expect(new PostEntity(card.data).content).toBe(card.teaser);
});

// The flag in the middle is both the short field of the record and the expected
// shouldRenderReadMore: taking out a media box must not count as leaving out text.
test.each([
  ['Hi', false, { content: '<p>Hi</p><div class="media-box"><img src="/a.jpg"></div>' }],
  // Lists can leave the text out, and its summary names the picture in the language of whoever wrote it.
  ['Hi', true, { teaser: '<p>Hi</p><div class="media-box"> «Bild» </div>' }],
  ['', true, { teaser: '<div class="media-box"> «Bild» </div>', title: '«Bild»' }],
  ['', false, { content: '<div class="media-box"><img src="/a.jpg"></div>', title: '«Bild»' }],
  ['«Hi»', false, { content: '«Hi»', title: '«Hi»' }],
  // Other systems have the same class names.
  ['Hi', false, { content: '<div class="video"><p class="attachment">Hi</p></div>' }],
])('a short post says "%s" and not what its pictures are', (said, short, text) => {
  // A title in the row replaces the default one, which names a picture after the text.
  const card = model({ channel: channel('updates'), short }, { title: 'Hi «Bild»', ...text });
  expect([stripTags(card.teaser).trim(), card.shouldRenderReadMore]).toEqual([said, short]);
});

// The old attachment notation is reduced to its title, in updates and articles alike.
test('cards and teasers name the files of older texts', () => {
  const text = 'See [attachment href="/a.pdf" title="Plan"]';
  const update = model({ channel: channel('updates') }, { content: text });
  const article = model({}, { teaser: text });
  const teasers = [update.teaser, article.teaser, new PostEntity(article.data).teaser];
  expect(teasers).toEqual(['See Plan', 'See Plan', 'See Plan']);
});

// The name is that of the source here, since the record has no author.
test('an update, which has no title, is shared under the name of its author', () => {
  i18n.set('post.title.update.prefix', 'News from');
  const post = model({ channel: channel('updates'), source: { name: 'Press' } }, { content: '<p>Hi</p>' });
  expect(post.shareSubject).toBe('News from Press');
});

// The address counts as the post's own when the id follows a known kind, as in /article/p1. In the
// second row the id follows the host directly, so just the address is shared.
test.each([
  ['https://kesmo.example/openlink/content/news/article/p1', true],
  ['https://press.example/p1', false],
])('what is shared at %s is the post: %s', (address, isPost) => {
  // Both sharing fields are needed, else shareInfoNative would be undefined.
  const post = model(
    { sharingAllowed: true, sharingEnabled: true, sharingURLs: { default: address } },
    { title: 'Title', teaser: 'Salt &amp; <b>pepper</b>' },
  );
  // Spreading false adds no keys, so the foreign address must come without subject and text. The
  // teaser is shared as plain text, with its entity decoded and its tags gone.
  expect(post.shareInfoNative).toEqual({
    url: address,
    ...(isPost && { subject: 'Title', text: 'Salt & pepper' }),
  });
});
