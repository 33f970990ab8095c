import { expect, test } from 'vitest';
import { decodeHTML, encodeHTML } from './htmlText';
import { extendSanitizationRules, sanitize, sanitizeURL } from './sanitize';

const paragraph = '<p class="x">Read <a href="/a" class="legal-link">this</a></p><script>alert(1)</script>';

test.each([
  ['basic', paragraph, '<p class="x">Read <a href="/a" class="legal-link">this</a></p>'],
  ['basic', '<img src="a.png" onerror="alert(1)">', '<img src="a.png">'],
  ['basic', '<a href="JaVa&#10;script:alert(1)">x</a>', '<a>x</a>'],
  ['basic', '<a href="corvane://content/1">x</a>', '<a href="corvane://content/1">x</a>'],
  ['basic', '<section><h2 data-id="1">T</h2></section>', '<h2 data-id="1">T</h2>'],
  ['basic', '<table><thead><tr><th>H</th></tr></thead></table>', '<table><tr><th>H</th></tr></table>'],
  ['basic', '<iframe src="https://video.example"></iframe><!-- note -->', ''],
  ['flat', paragraph, 'Read this'],
  ['flat', 'Q&amp;A <b>1 &lt; 2</b>', 'Q&A 1 < 2'],
  ['flat', '<style>p { color: red }</style>Text', 'Text'],
] as const)('%s rules on %s', (profile, markup, cleaned) => {
  expect(sanitize(markup, profile)).toBe(cleaned);
});

test('options keep frames and comments, escape once and drop line breaks at the end', () => {
  expect(
    sanitize('<iframe src="https://v.example" srcdoc="x"></iframe>', 'basic', { allowIFrame: true }),
  ).toBe('<iframe src="https://v.example"></iframe>');
  expect(sanitize('<!-- note --><p>a</p>', 'basic', { allowComments: true })).toBe('<!-- note --><p>a</p>');
  expect(sanitize('Q&amp;A <b>&lt;1&gt;</b>', 'flat', { encodeHTML: true })).toBe('Q&amp;A &lt;1&gt;');
  expect(sanitize('<p>Hi<br></p><p>&nbsp;</p><br>\n', 'basic', { removeTrailingNewLines: true })).toBe(
    '<p>Hi</p>',
  );
  expect(sanitize('Hi <img src="a.png"><br>', 'basic', { removeTrailingNewLines: true })).toBe(
    'Hi <img src="a.png">',
  );
});

test('content blocks survive with their settings, never with event handlers', () => {
  const block =
    '<mention-block user="1" only="a" list="data:text/plain;base64,WzFd" onclick="alert(1)"></mention-block>';
  expect(sanitize(block)).toBe('');
  extendSanitizationRules({ elements: ['mention-block'], attributes: ['user', 'only', 'list', 'onclick'] });
  expect(sanitize(block)).toBe(
    '<mention-block user="1" only="a" list="data:text/plain;base64,WzFd"></mention-block>',
  );
  expect(sanitize(`${block}Text`, 'flat')).toBe('Text');
});

test.each([
  ['javascript:alert(1)', ''],
  ['\u0001 java\tscript\n:alert(1)', ''],
  ['VBScript:x', ''],
  ['data:text/html,<script>', ''],
  ['data:image/svg+xml,<svg>', ''],
  [' https://a.example/?next=javascript: ', 'https://a.example/?next=javascript:'],
  ['mailto:a@b.example', 'mailto:a@b.example'],
  ['comgooglemaps://?q=Berlin', 'comgooglemaps://?q=Berlin'],
  ['/javascript:/page', '/javascript:/page'],
  [undefined, ''],
])('the address %j becomes %j', (address, safe) => expect(sanitizeURL(address)).toBe(safe));

test('texts survive the way into markup and back, and tags are not parsed on the way', () => {
  const text = `a <b> "c" & 'd' &amp;`;
  expect(decodeHTML(encodeHTML(text))).toBe(text);
  expect(decodeHTML('1 <i>&lt; 2&nbsp;&euro;')).toBe('1 <i>< 2\u00a0€');
});
