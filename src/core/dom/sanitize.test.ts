/*
 * Puts markup through the cleaning functions and compares what is left with the exact result
 * expected. Most tests are tables whose rows pair an input with its outcome. First comes sanitize
 * with its profiles and options, then cleanForEditor, which must leave stored texts as they were,
 * and cleanContent, which changes more for readers; addresses and the escaping of plain text close
 * the round. The allowed names live in sets that the module shares, so what one test adds through
 * extendSanitizationRules still holds for the tests after it.
 */
import { expect, test } from 'vitest';
import { decodeHTML, encodeHTML } from './htmlText';
import { cleanContent, cleanForEditor, extendSanitizationRules, sanitize, sanitizeURL } from './sanitize';

/**
 * Serves both profiles: "basic" must keep the tags and classes, "flat" only the words. The code
 * inside the script may show up in neither, which is why script stands among the elements dropped
 * with their content.
 */
const paragraph = '<p class="x">Read <a href="/a" class="legal-link">this</a></p><script>alert(1)</script>';

// An element that isn't allowed, such as section or thead, goes alone and leaves its children
// behind; frames and style sheets take their content along. Addresses are refused by scheme rather
// than allowed by scheme, so the app's own one passes. A flat result is text, not markup: its "&"
// and "<" come out unescaped.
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
  // Allowing frames adds a fixed list of attributes; srcdoc isn't on it, while an empty sandbox,
  // the strictest setting, must not be lost.
  expect(
    sanitize('<iframe src="https://v.example" sandbox="" srcdoc="x"></iframe>', 'basic', {
      allowIFrame: true,
    }),
  ).toBe('<iframe src="https://v.example" sandbox=""></iframe>');
  expect(sanitize('<!-- note --><p>a</p>', 'basic', { allowComments: true })).toBe('<!-- note --><p>a</p>');
  // The flat text is "Q&A <1>" before it is escaped. Escaping the body's markup instead would turn
  // the ampersand into "&amp;amp;".
  expect(sanitize('Q&amp;A <b>&lt;1&gt;</b>', 'flat', { encodeHTML: true })).toBe('Q&amp;A &lt;1&gt;');
  // Removal runs from the end: the line feed, the br and the paragraph with only a no-break space
  // count as blank. Then it goes into the last paragraph and takes the br after "Hi" as well.
  expect(sanitize('<p>Hi<br></p><p>&nbsp;</p><br>\n', 'basic', { removeTrailingNewLines: true })).toBe(
    '<p>Hi</p>',
  );
  // A picture has no text but still shows something, so it ends the removal. The space before it
  // stays, since only a text at the very end is trimmed.
  expect(sanitize('Hi <img src="a.png"><br>', 'basic', { removeTrailingNewLines: true })).toBe(
    'Hi <img src="a.png">',
  );
  const short = '<b>Hi</b> <mention-block user-id="a">@Ada</mention-block>';
  // The longer text differs by an id, which short texts lose, and by a block other than a mention,
  // added below. Both must vanish, leaving exactly the short one.
  const long = short.replace('<b>', '<b id="wrapper">');
  expect(sanitize(`${long}<embedded-block url="/"></embedded-block>`, 'basic', { isShortText: true })).toBe(
    short,
  );
});

// Parts with a non-empty group condition go with their content, while an empty condition restricts
// nobody. Styles are filtered by property name; a box with a position and padding in percent also
// loses that padding and its height, unless it has a background picture of its own. In the last
// row, accents, joiners and skin tones count together across tags: six rounds of three and two
// more make 20, and the next "e" starts anew.
test.each([
  [
    'words for a group',
    '<p>All</p><div data-widget-visible-onlyif-groups="g">Works council</div>',
    '<p>All</p>',
  ],
  ['a block for others', 'All<accordion-block group-visibility-unless="g">Staff</accordion-block>', 'All'],
  [
    'no condition',
    '<div data-widget-visible-onlyif-groups="">All</div>',
    '<div data-widget-visible-onlyif-groups="">All</div>',
  ],
  [
    'columns',
    '<p style="color: red; columns: 2; height: 20px">A</p>',
    '<p style="color: red; height: 20px;">A</p>',
  ],
  [
    'a picture that keeps its shape',
    '<div style="position: relative; padding-bottom: 56.25%; height: 0; color: red"><img style="position: absolute; width: 100%" src="/a.png"></div>',
    '<div style="color: red;"><img style="width: 100%;" src="/a.png"></div>',
  ],
  [
    'a picture behind a box that keeps its shape',
    '<div style="position: relative; padding-bottom: 50%; background: url(/a.png)"></div>',
    '<div style="padding-bottom: 50%; background: url(&quot;/a.png&quot;);"></div>',
  ],
  [
    'what words mean',
    '<ol start="5"><li><s>50</s> 10<sup>2</sup></li></ol><dl><dt>A</dt><dd>B</dd></dl>',
    '<ol start="5"><li><s>50</s> 10<sup>2</sup></li></ol><dl><dt>A</dt><dd>B</dd></dl>',
  ],
  ['filters', '<b style="filter: blur(9px); position: fixed">A</b>', '<b style="">A</b>'],
  [
    'light words on a gradient',
    '<p style="background: linear-gradient(red, blue); color: white">A</p>',
    '<p style="background: linear-gradient(red, blue); color: white">A</p>',
  ],
  ['a thousand accents', `e${'\u0301'.repeat(1000)}`, `e${'\u0301'.repeat(20)}`],
  [
    'more of them, with tags and unseen signs between',
    `e${'\u0301\u2060<b>\u{1F3FB}</b>'.repeat(10)}e\u0301`,
    `e${'\u0301\u2060<b>\u{1F3FB}</b>'.repeat(6)}\u0301\u2060${'<b></b>'.repeat(4)}e\u0301`,
  ],
])('short texts are for everybody and quickly drawn: %s', (_, markup, kept) => {
  expect(sanitize(markup, 'basic', { isShortText: true })).toBe(kept);
});

test('content blocks survive with their settings, never with event handlers', () => {
  const block =
    '<shift-plan user="1" only="a" list="data:text/plain;base64,WzFd" onclick="alert(1)"></shift-plan>';
  // Has to come before the rules are extended, because nothing takes an extension back. The block
  // is empty, so not even text is left of it.
  expect(sanitize(block)).toBe('');
  // Names of elements must pass isBlockName, but attributes are taken as they come. So onclick
  // does enter the set, and it is the later pass over all attributes that removes it. The setting
  // "only" also begins with "on", yet stays: no element has such a property, and its value is a
  // plain word.
  extendSanitizationRules({
    elements: ['shift-plan', 'script'],
    attributes: ['user', 'only', 'list', 'onclick'],
  });
  expect(sanitize(`${block}<script>alert(1)</script>`)).toBe(
    '<shift-plan user="1" only="a" list="data:text/plain;base64,WzFd"></shift-plan>',
  );
  expect(sanitize(`${block}Text`, 'flat')).toBe('Text');
});

// Each row holds something that a stricter rule would take away: an arrow in an alternative text,
// an id that a link leads to, a comment, a style sheet, an unannounced block, or settings that
// begin with "on". Losing any would be lasting, as the editor stores what it gets.
test.each([
  '<img alt="Old --&gt; New" src="a.png"><a href="#links">Down</a><h2 id="links">Links</h2>',
  '<div data-widget-conf-html="[1]&gt; &lt;/title&gt;" data-widget-src="internal://x">One</div>',
  '<!-- <p>Old</p> --><style>p > a { color: red }</style><p contenteditable="false">Plan</p>',
  '<iframe src="https://v.example/1" sandbox="allow-scripts" marginheight="0" referrerpolicy="origin" allowfullscreen=""></iframe>',
  '<accordion-block on-card="true" widget-title="JavaScript: a course"><div data-panel="">A</div></accordion-block>',
  '<other-makers-block city="Kassel" onboarding="a" only="a, b,c" only-from="9:00">Weather</other-makers-block>',
  '<iframe name="map" src="/map"></iframe><a href="/map?2" target="map" rel="noopener">Two</a>',
])('what editors store stays as it was: %s', (markup) => {
  // Browsers differ in how they write ">" in attributes.
  expect(
    cleanForEditor(markup).isEqualNode(Object.assign(document.createElement('body'), { innerHTML: markup })),
  ).toBe(true);
});

/**
 * What a frame without a sandbox of its own is expected to receive. No permission to navigate the
 * top window is among them.
 */
const sandbox =
  'sandbox="allow-same-origin allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-presentation allow-downloads"';

// Changes for readers only; the editor's version isn't tested here. Form fields go unless they
// belong to a widget, as the row with data-widget-src shows. Permissions of frames are compared
// without regard to case or spaces, so "Camera" falls like "camera" would. A PDF is known by its
// ending in the path or in a query value; "/pdf" alone is none.
test.each([
  // They become markup as soon as somebody takes the line break out.
  [
    '<iframe src="/x"><\n/iframe><img src=x onerror=alert(1)></iframe>',
    `<iframe src="/x" ${sandbox}></iframe>`,
  ],
  ['<!--\n-\n-> <img src=x onerror=alert(1)> -->Text', 'Text'],
  // What they open lies over everything.
  [
    '<button popovertarget="p" commandfor="p" command="show-modal">Go</button><x-y id="p" popover="">Sign in</x-y>',
    '<button>Go</button><x-y id="p">Sign in</x-y>',
  ],
  [
    '<label for="save">Go</label><input><textarea>A</textarea><select><option>B</select>',
    '<label>Go</label>',
  ],
  [
    '<div data-widget-src="internal://corvane.content.widgets.ExternalScript"><input id="a"></div>',
    '<div data-widget-src="internal://corvane.content.widgets.ExternalScript"><input id="a"></div>',
  ],
  [
    '<a class="attachment"><small>Pay \u202Efdp.exe</small></a>',
    '<a class="attachment" data-stored=""><small>Pay fdp.exe</small></a>',
  ],
  ['<p contenteditable="true">Password:</p>', '<p>Password:</p>'],
  [
    '<h2 id="menu">Menu</h2><h2 id="soups">Soups</h2>',
    '<h2 data-place="menu">Menu</h2><h2 id="soups">Soups</h2>',
  ],
  // A no-break space doesn't separate words in markup.
  ['<a target="a" rel="noopener\u00a0x">A</a>', '<a target="a" rel="noopener&nbsp;x noopener">A</a>'],
  ['<x-y role="dialog" aria-modal="true">A</x-y>', '<x-y role="dialog">A</x-y>'],
  // A frame must not lead the client away; browsers show no PDF in a sandbox.
  ['<iframe src="/pdf"></iframe>', `<iframe src="/pdf" ${sandbox}></iframe>`],
  ['<iframe src="/Plan.PDF#page=2"></iframe>', '<iframe src="/Plan.PDF#page=2"></iframe>'],
  ['<iframe src="/file?name=a.pdf&amp;v=1"></iframe>', '<iframe src="/file?name=a.pdf&amp;v=1"></iframe>'],
  [
    `<iframe ${sandbox} allow="fullscreen; usb; Camera, microphone *;display-capture;geolocation;clipboard-read;clipboard-write"></iframe>`,
    `<iframe ${sandbox} allow="fullscreen;clipboard-write"></iframe>`,
  ],
  [
    '<iframe sandbox="allow-scripts Allow-Top-Navigation-by-user-activation"></iframe>',
    '<iframe sandbox="allow-scripts"></iframe>',
  ],
])('of %s, readers get what stays in its place', (markup, cleaned) => {
  expect(cleanContent(markup).innerHTML).toBe(cleaned);
});

// An attribute that begins with "on" goes if elements have such a property, whatever its value, or
// if its value is more than plain words: "page--" and "a, ,b" fail because a separator must be
// followed by a letter or digit. Drawings are looked for after escapes are read and blanks
// removed: "\64 ata:" becomes "data:", since hexadecimal 64 is "d", and the entire style goes.
test.each([
  ['<frameset><frame></frameset>Hello', 'Hello'],
  ['<form action="https://a.example"><b>Password</b></form>', '<b>Password</b>'],
  [
    '<a href="/a" target="_blank" rel="opener">A</a>',
    '<a href="/a" target="_blank" rel="opener noopener">A</a>',
  ],
  ['<img name="cookie"><img id="body" name="a">', '<img><img id="body">'],
  [
    '<other-makers-block onclick="alert(1)" url="javascript:alert(1)"></other-makers-block>',
    '<other-makers-block></other-makers-block>',
  ],
  ['<x-y tabindex="0" onfocusin="alert(1)"></x-y>', '<x-y tabindex="0"></x-y>'],
  ['<x-y ontouchstart="alert`1`" onclick="a" only="news"></x-y>', '<x-y only="news"></x-y>'],
  ['<x-y onfocusout="delete zarn" onfocusin="new Gallery"></x-y>', '<x-y></x-y>'],
  ['<x-y onfocusin="page--" onfocusout="a&#10;delete zarn"></x-y>', '<x-y></x-y>'],
  ['<x-y onfocusin="a, delete zarn" onfocusout="a,--page" ontouchend="a, ,b"></x-y>', '<x-y></x-y>'],
  // A drawing whose parts repeat each other can freeze every browser that shows it.
  [
    '<img src="DATA:image/svg+xml,a"><figure data-src=" data:image/s&#10;vg+xml,a">',
    '<img><figure></figure>',
  ],
  ['<b style="--a: url(\'\\64 ata:image/svg+xml,a\'); background: var(--a)">A</b>', '<b>A</b>'],
  ['<img src="data:image/png;base64,a">', '<img src="data:image/png;base64,a">'],
  [
    `<svg>${['a', 'b', 'c'].map((id) => `<mask id="${id}"><path mask="url(#a)"></path></mask>`).join('')}<path></path></svg>`,
    '<svg><mask id="a"><path mask="url(#a)"></path></mask><mask id="b"><path mask="url(#a)"></path></mask><path></path></svg>',
  ],
  ['<svg><style><a title="</style><img src onerror=alert(1)>"></svg>', '<svg><style></style></svg>'],
])('of %s, what could harm goes', (markup, cleaned) => {
  expect(cleanContent(markup).innerHTML).toBe(cleaned);
});

// Control characters and spaces are removed only for the check; an accepted address is returned as
// it was, merely trimmed. The check looks at the start alone, so "javascript:" in a query or after
// a slash does no harm.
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
  // Ends with something that already looks escaped. It comes back unchanged only if encoding
  // escapes the ampersand too.
  const text = `a <b> "c" & 'd' &amp;`;
  expect(decodeHTML(encodeHTML(text))).toBe(text);
  expect(decodeHTML('1 <i>&lt; 2&nbsp;&euro;')).toBe('1 <i>< 2\u00a0€');
});
