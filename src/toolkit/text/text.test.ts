/*
 * Feeds markup, plain text and addresses to the functions gathered in `text` and compares the
 * results exactly, spaces and entities included. Most tests are tables whose rows are separate
 * cases. The tables don't depend on each other, but the `stripTags` rows need the words that are
 * registered first. One test measures time instead of output, and one parses its result in a real
 * element.
 */
import { expect, test } from 'vitest';
import { encodeHTML } from '../../core/dom/htmlText';
import { i18n } from '../../core/texts/i18n';
import { text } from './text';

// Gives each kind a text equal to its own name, so «image» or «video» in the expected results
// doesn't depend on a language.
for (const kind of ['image', 'video', 'attachment']) i18n.set(`rendering.${kind}`, kind);

// A block's tags each leave a space, hence two between neighbouring paragraphs, while `<b>` leaves
// nothing and so can't split a word. The quoted ">" must not end its tag. Entities stay encoded,
// because the result is still HTML. Without `convertOwnTags` an attachment shrinks to its file
// name, and other bracketed text such as "[note 1]" stays.
test.each([
  ['<p>One</p><p>two <b title="a > b">three</b></p>', {}, ' One  two three '],
  ['<p>One</p>&nbsp; <ul><li>two</li></ul>', { cleanWhitespace: true }, 'One two'],
  [
    '<header>Opening hours</header>Monday<br/>Tuesday<table><tr><td>8</td><td>to</td></tr></table>noon<dl><dt>So<dd><b>l</b>ong</dl>',
    { cleanWhitespace: true },
    'Opening hours Monday Tuesday 8 to noon So long',
  ],
  ['<img src="a.png"><p>Text</p>', { convertOwnTags: true }, ' «image»  Text '],
  ['<div class="video">From <b>elsewhere</b></div>', { convertOwnTags: true }, ' From elsewhere '],
  [
    'See [attachment&nbsp;href="/a.pdf" title="R&amp;D plan"], [video href="/b.mp4"]',
    { convertOwnTags: true },
    'See  «attachment "R&amp;D plan"» ,  «video» ',
  ],
  ['<p title=\'[attachment href="/a.pdf"]\'>[attachment href="/a.pdf"] [note 1]</p>', {}, ' a.pdf [note 1] '],
  ['<b>Fish &amp; chips</b><script>alert(1)</script>', {}, 'Fish &amp; chips'],
  [
    '<a class="attachment"><span class="inner"><i class="type">PDF</i><b>Plan</b></span></a>',
    { convertOwnTags: true },
    ' «attachment "Plan"» ',
  ],
])('strips the tags of %s', (markup, options, expected) => {
  expect(text.stripTags(markup, options)).toBe(expected);
});

// The limit counts visible characters, not tags, and an entity counts as one. With 12, "The quick
// br" falls back to the last whole word; with 9, "quick" ends exactly at the limit and stays. Only
// a first word longer than the limit is cut inside without `wordBreak`.
test.each([
  ['nothing', null, 10, undefined, null],
  ['a text that fits', 'a'.repeat(250), undefined, undefined, 'a'.repeat(250)],
  [
    'long markup around a short text',
    '<b class="headline">Hello</b>',
    10,
    undefined,
    '<b class="headline">Hello</b>',
  ],
  ['words', 'The quick brown fox jumps', 12, undefined, 'The quick [...]'],
  ['a word that ends at the limit', 'The quick brown fox', 9, undefined, 'The quick [...]'],
  ['one endless word', 'x'.repeat(30), 10, undefined, `${'x'.repeat(10)} [...]`],
  ['inside words', 'The quick brown fox', 6, { wordBreak: true, suffix: '…' }, 'The qu…'],
  [
    'tags, which stay closed',
    '<p>One <b>two three</b> four</p><p>five</p>',
    9,
    undefined,
    '<p>One <b>two [...]</b></p>',
  ],
  ['entities as one character', 'Fish &amp; chips &amp; peas', 6, undefined, 'Fish &amp; [...]'],
  ['plain text', '<p>Fish &amp; <b>chips</b></p>', 7, { preserveTags: false }, 'Fish &amp; [...]'],
])('cuts %s', (_, markup, limit, options, expected) => {
  expect(text.limitStringLength(markup, limit, options)).toBe(expected);
});

/**
 * The address is inserted as it is, so rows with "&" must pass it encoded. The text differs from
 * the target where a protocol is added or an internal path replaces the address.
 */
const link = (href: string, address = href, classes = 'clickable link-external') =>
  `<a class="${classes}" href="${href}" target="_blank" rel="noopener noreferrer">${address}</a>`;

// A closing full stop or bracket stays outside the link, and a name before "@" inside a web
// address must not become a mail link.
test.each([
  ['', ''],
  ['See example.com.', `See ${link('http://example.com', 'example.com')}.`],
  ['(https://a.example/b?c=1&d=2)', `(${link('https://a.example/b?c=1&amp;d=2')})`],
  ['HTTPS://a.example/', link('HTTPS://a.example/')],
  ['<https://a.example/b>', `&lt;${link('https://a.example/b')}&gt;`],
  ['"https://a.example/b"', `&quot;${link('https://a.example/b')}&quot;`],
  ['max@a.example', link('mailto:max@a.example', 'max@a.example')],
  ['https://max@a.example/b', link('https://max@a.example/b')],
  [
    'corvane://content/news/1',
    link('/content/news/1', 'corvane://content/news/1', 'clickable internal-link'),
  ],
  ['javascript://%0Aalert(1)', 'javascript://%0Aalert(1)'],
  ['<img src=x onerror=alert(1)>', '&lt;img src=x onerror=alert(1)&gt;'],
])('links the addresses in %s', (plain, expected) => {
  // `parseURLs` expects encoded text, so `&quot;` and `&gt;` have to end an address while `&amp;`
  // belongs to it.
  expect(text.parseURLs(encodeHTML(plain))).toBe(expected);
});

test.each(['-', 'a-.', 'www.', 'http://', 'a.de/', ')'])(
  'is quick in a message that repeats "%s"',
  (piece) => {
    const start = performance.now();
    // One run continues an address, the other starts after a space. Rescanning the rest from each
    // of 100,000 places would take some ten billion steps.
    text.parseURLs(`http://a.example/${piece.repeat(100_000)} ${piece.repeat(100_000)}x`);
    // Without limits the search takes a minute, and whoever opens the conversation waits for it.
    expect(performance.now() - start).toBeLessThan(2000);
  },
);

// A legal form goes only from the end of the name: "Corp." vanishes after "Acme" but stays before
// "of Friends".
test.each([
  ['Acme Corp.', 'acme'],
  ['Corp. of Friends', 'corpoffriends'],
  ['Müller & Söhne GmbH & Co. KG', 'muellersoehne'],
  ['Foo GmbH & Co. KGaA', 'foo'],
  ['Straßen-Bau 24 e.V.', 'strassen-bau24'],
  [null, ''],
])('makes a slug of %s', (name, slug) => {
  expect(text.createSlug(name)).toBe(slug);
});

// The query doesn't count, and the extension follows the last dot. `as const` keeps the part a
// literal type instead of any string.
test.each([
  ['https://a.example/report.final.pdf?x=1', 'extension', 'pdf'],
  ['https://a.example/report.final.pdf?x=1', 'name', 'report.final.pdf'],
  ['https://a.example/files/', 'name', 'https://a.example/files/'],
  ['/files/report.', 'extension', 'attachment'],
  [null, 'name', ''],
] as const)('reads the file in %s: %s', (address, part, expected) => {
  expect(text.getUrlFileParts(address, part)).toBe(expected);
});

// The order of the runs is checked too; texts with nothing in common come back whole, the second
// one first here.
test.each([
  ['abc', 'abXc', ['X']],
  ['one two', 'one<i> two</i>', ['<i>', '</i>']],
  ['same', 'same', []],
  ['wxyz', 'abcde', ['abcde', 'wxyz']],
])('finds what differs between %s and %s', (first, second, runs) => {
  expect(text.getStrDiff(first, second)).toEqual(runs);
});

test('wraps tables, but neither those inside others nor texts that look like one', () => {
  // `tbody` is written out because the parser would add it, and the comparison with `innerHTML`
  // would then fail.
  const inner = '<table><tbody><tr><td><table></table></td></tr></tbody></table>';
  const markup = `<p title="<table></table>">Plan</p>${inner}`;
  const box = document.createElement('div');
  box.innerHTML = text.renderTableWrapper(markup);
  expect(box.querySelectorAll('.table-wrap')).toHaveLength(1);
  expect(box.querySelector('.table-wrap')?.innerHTML).toBe(inner);
  expect(box.querySelector('p')?.title).toBe('<table></table>');
});

test('small changes', () => {
  expect(text.stripEmoji('Hi \u{1F389}\uE001!')).toBe('Hi !');
  expect(text.cleanString('a\r\n  b\t c')).toBe('a b c');
  expect(text.trimPhoneNumber('+49 (561) 12-34 X')).toBe('+495611234x');
  expect(text.normalizeHTMLString(' <p>a b</p>\n <p>c</p> ')).toBe('<p>a b</p><p>c</p>');
  // The anchors make the pattern match the whole text, so the dot, brackets and "#" must stand for
  // themselves.
  expect(new RegExp(`^${text.regExpEscape('a.b (c)#')}$`).test('a.b (c)#')).toBe(true);
  // `map` also passes the index, so a second parameter of `isURL` would receive a number here.
  expect(['example.com', 'see example.com', ' https://a.example/b '].map(text.isURL)).toEqual([
    true,
    false,
    true,
  ]);
});
