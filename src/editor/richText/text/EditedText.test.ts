/*
 * Runs EditedText in a real engine and checks that stored texts survive being shown, changed and
 * read again. One editor serves all the tests: it is made once, and each test begins by showing a
 * text of its own, which also resets the history. Most tests then change the document directly or
 * through EditedText and compare what read() gives. Widgets arrive later than the text around
 * them, so tests wait for them unless the waiting itself is what they are about.
 */
import '../../../shell/modules';
import type { Editor, RawEditorOptions } from 'hugerte';
import { beforeAll, expect, test, vi } from 'vitest';
// Loaded before the tests begin, for it takes longer than they wait.
import '../../../content/widgets/widgetBundle';
import { storedExamples } from '../../../content/widgets/storedExamples';
import { domUtil } from '../../../core/dom/domUtil';
import { zarn } from '../../../core/registry/zarn';
import { fakeServer } from '../../../core/requests/fakeServer';
import { EditedText } from './EditedText';
import { createLenientSettings } from './storedText';

const panels = (title: string, content: string) =>
  `<div data-panel=""><div data-title="">${title}</div><div data-content="">${content}</div></div>`;
/**
 * This stands in the stored example itself, so it has to come back after a change, although the
 * engine uses the same mark for line breaks of its own.
 */
const emptyText = '<br data-mce-bogus="1">';

/** What stored texts hold beside widgets. */
const examples: Record<string, string> = {
  formatting:
    '<h2 id="links">Links</h2><p style="text-align: center;">a&nbsp;b &amp; <b>c</b> <i>d</i> <font color="red">e</font></p>' +
    '<blockquote><p>f</p></blockquote><hr><pre>a\n  b</pre><p><a name="old">g</a> <a href="/h" target="_blank" title="">h</a></p>',
  'lists and tables':
    '<ul><li>a<ul><li>b</li></ul></li></ul><ol start="3" type="a"><li>c</li></ol>' +
    '<table border="1" style="width: 100%;"><tbody><tr><th>a</th><td></td></tr></tbody></table>',
  blocks:
    `<accordion-block widget-title="A --> B" on-card="true">${panels('One', '<p>1</p>')}${panels(emptyText, emptyText)}</accordion-block>` +
    '<p>Hi <mention-block user-id="u" label="@Ada">@Ada</mention-block>!</p><animation-block type="snow"></animation-block>',
  'a block of another maker': '<p>a</p><weather-block city="Kassel"></weather-block><p>b</p>',
  'a gallery':
    '<div class="picture-gallery plugin mceNonEditable one" data-type="thumbnails" contenteditable="false" data-mce-contenteditable="false">' +
    '<figure class="gallery-image small" data-src="/a.jpg" title="" width="100" height="50"></figure></div>',
  'a video':
    '<div class="video" data-url="/v" data-html="%3C" title="v"><span class="blocker"></span></div><p>b</p>',
  'a frame':
    '<p><iframe src="https://maps.example" sandbox="allow-scripts" marginheight="0"></iframe><iframe src="/b"></iframe></p>',
  'styles and comments':
    '<!-- more --><div><style>p > b { color: red; }</style><style media="print">p { color: red; }</style><p>a</p></div>',
  'lines that readers don’t see': '<p>a</p><div style="clear: both;"></div><div class="end"></div>',
  'what readers get from the server': '<p>{{user.firstName}} [attachment href="/x.pdf"]</p>',
  ...storedExamples,
};

let text: EditedText;
let editor: Editor;

beforeAll(async () => {
  // Has to be there before the engine is imported and started.
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  const { default: engine } = await import('hugerte');
  // The engine comes first, for its model and icons register themselves with it.
  const parts = ['models/dom', 'icons/default'];
  await Promise.all(parts.map((part) => import(/* @vite-ignore */ `hugerte/${part}`)));
  fakeServer(() => ({ body: { id: 'none' } }));
  zarn.setModule('renderWidgetOverlayMenu', () => domUtil.createEl('menu', null, 'Edit'));
  // The engine calls this before it starts, which is when EditedText has to add its listeners. The
  // first content passes through them, too.
  const setup = (created: Editor) => {
    editor = created;
    text = new EditedText(created);
  };
  const target = domUtil.createEl('div', null, null, null, document.body);
  // Inline, the target itself is the body of the text, so there is no frame to wait for. These
  // settings are spread last and win over the lenient ones.
  const plain = { target, inline: true, theme: false, skin: false, content_css: false, setup };
  await engine.init({ ...createLenientSettings(), ...plain } as unknown as RawEditorOptions);
});

/**
 * Shows a text and waits until its widgets are there. Tests that need a widget still on its way
 * call text.show() themselves.
 */
const show = async (stored: string) => {
  text.show(stored);
  // The first widget of the news loads their code.
  await vi.waitFor(() => expect(text.widgets.isWaiting()).toBe(false), 25_000);
};
/**
 * Adds a paragraph at the end of the text, wherever the caret is. It goes past the engine, so it
 * makes no step of the history unless it runs inside text.change().
 */
const write = (words: string) => {
  domUtil.createEl('p', null, words, null, editor.getBody());
};
/** As readers' browsers understand it; where white space divides blocks, nobody sees it. */
const normalize = (markup: string) => {
  // Parsing and writing again evens out the notation of entities and attributes; cssText does so
  // for styles, as from "color:red" to "color: red;". Both sides of a comparison have to pass
  // through here.
  const parsed = domUtil.createEl('div', null, markup);
  for (const element of parsed.querySelectorAll('[style]'))
    element.setAttribute('style', (element as HTMLElement).style.cssText);
  return parsed.innerHTML.replace(/>\s+</g, '><');
};

test.each(Object.entries(examples))('a text keeps %s when a word is added', async (_, stored) => {
  await show(stored);
  // Unchanged, the text has to be the given string to the letter, so nothing is normalized here.
  // The added word then forces read() to build the markup from the document.
  expect(text.read()).toBe(stored);
  write('More');
  expect(normalize(text.read())).toBe(normalize(`${stored}<p>More</p>`));
});

const { Button } = storedExamples;

test('what is written while a widget is on its way stays, also when the widget fails later', async () => {
  // Not show(): the widget must still be waiting when the word is written and the text is read.
  text.show(`<p>a</p>${Button}`);
  write('b');
  expect(normalize(text.read())).toBe(normalize(`<p>a</p>${Button}<p>b</p>`));
  await vi.waitFor(() => expect(text.widgets.isWaiting()).toBe(false));
  // Makes sure that the next reading is of the widget itself and no longer of what stood in for
  // it.
  expect(editor.getBody().querySelector('.button-widget')).not.toBeNull();
  expect(normalize(text.read())).toBe(normalize(`<p>a</p>${Button}<p>b</p>`));

  const Widget = zarn.find('corvane.content.widgets.Button') as unknown as { getCode(): string };
  // From here on the widget can't give its code. Reading must still yield the code that was
  // stored, and log the error instead of throwing it.
  const fail = vi.spyOn(Widget, 'getCode').mockImplementation(() => {
    throw new Error('broken');
  });
  const log = vi.spyOn(console, 'error').mockReturnValue();
  expect(normalize(text.read())).toBe(normalize(`<p>a</p>${Button}<p>b</p>`));
  expect(log).toHaveBeenCalled();
  // Later tests store buttons, too, and need the real method.
  fail.mockRestore();
});

test('each text has a history of its own, without the widgets that came by themselves', async () => {
  await show(`<p>German</p>${Button}`);
  text.change(() => write('Deutsch'));
  await show(`<p>English</p>${Button}`);
  expect(editor.undoManager.hasUndo()).toBe(false);
  text.change(() => write('more'));
  // More steps than the writer has made: the surplus ones must neither bring back the German text
  // nor take away the widget.
  for (const _ of Array(5)) editor.undoManager.undo();
  expect(text.read()).toBe(`<p>English</p>${Button}`);
});

test('what arrives goes behind what came before, unless the writer is elsewhere by then', async () => {
  await show('<p>One</p><p>Two</p>');
  const [one, two] = editor.dom.select('p');
  editor.selection.setCursorLocation(one, 1);
  // Each place is filled before the next one is opened at the same caret, yet "b" has to end up
  // behind "a".
  for (const name of ['a', 'b']) text.holdPlace().fill(`<p><img src="/${name}.png"></p>`);
  const place = text.holdPlace();
  // The writer leaves while "c" is on its way: it still goes to its place behind "b", and the
  // caret stays in the second paragraph.
  editor.selection.setCursorLocation(two, 1);
  place.fill('<p><img src="/c.png"></p>');
  expect(editor.selection.getNode()).toBe(two);
  const pictures = ['a', 'b', 'c'].map((name) => `<p><img src="/${name}.png"></p>`);
  expect(text.read()).toBe(`<p>One</p>${pictures.join('')}<p>Two</p>`);
});

test('words go on behind a new widget, in a line that is stored only with something in it', async () => {
  await show('<p>a</p><p>b</p>');
  editor.selection.setCursorLocation(editor.dom.select('p')[0], 1);
  text.insert(Button);
  await vi.waitFor(() => expect(text.widgets.isWaiting()).toBe(false));
  // The caret already has a line behind the widget, but while that is empty it isn't stored. The
  // "c" makes it a real one.
  expect(normalize(text.read())).toBe(normalize(`<p>a</p>${Button}<p>b</p>`));
  editor.selection.getNode().prepend('c');
  expect(normalize(text.read())).toBe(normalize(`<p>a</p>${Button}<p>c</p><p>b</p>`));

  await show(Button);
  expect(text.read()).toBe(Button);
  editor.selection.getNode().prepend('d');
  expect(normalize(text.read())).toBe(normalize(`${Button}<p>d</p>`));
  // A line follows the widget here, so the caret begins in that one.
  await show(`${Button}<p>e</p>`);
  expect(editor.selection.getNode().textContent).toBe('e');
});

const nextFormat = '<span id="_mce_caret" data-mce-bogus="1"><strong>\uFEFF</strong></span>';

test.each([
  ['what is emphasized next', `<h2>${nextFormat}</h2>`, '<h2>&nbsp;</h2>'],
  ['its emphasis', '<p><b><br></b></p>', '<p><b>&nbsp;</b></p>'],
  ['two lines', '<p><br><br data-mce-bogus="1"></p>', '<p><br>&nbsp;</p>'],
  ['a line of a mail', '<div style="color: red;"><br></div>', '<div style="color: red;">&nbsp;</div>'],
])('an empty line stays for readers: %s', async (_, shown, stored) => {
  await show('<p>a</p>');
  // Set directly, so that nothing prepares the lines as for a shown text: only the way from the
  // document to the stored markup is tested.
  editor.getBody().innerHTML = `<p>a</p>${shown}<p>b</p>`;
  expect(text.read()).toBe(`<p>a</p>${stored}<p>b</p>`);
});

test('what is written in an empty line that was stored stands at its beginning', async () => {
  await show('<p>a</p><p>&nbsp;</p>');
  // The stored space is not in the shown line, or words would begin behind it. It comes back on
  // reading if the line is still empty.
  expect(editor.dom.select('p')[1].textContent).toBe('');
  write('b');
  expect(text.read()).toBe('<p>a</p><p>&nbsp;</p><p>b</p>');
});

test.each([
  ['after a button was pressed', () => editor.execCommand('mceBlockQuote')],
  ['without a key, as emojis are', () => undefined],
])('what is written behind a table is stored, also %s', async (_, prepare) => {
  await show('<p>a</p><hr>');
  // Where the caret has no line yet, it stands in this.
  const place = editor.dom.create('p', { 'data-mce-caret': 'after', 'data-mce-bogus': 'all' }, '<br>');
  editor.getBody().append(place);
  editor.selection.setCursorLocation(place, 0);
  prepare();
  editor.selection.getNode().prepend('b');
  // Changing the document by script fires no event, so the one that typing would cause is sent by
  // hand.
  editor.dispatch('input');
  expect(text.read()).toBe('<p>a</p><hr><p>b</p>');
});

test('a quote begun where keys have led the caret behind a table is stored', async () => {
  await show('<p>a</p><table><tbody><tr><td>b</td></tr></tbody></table>');
  // Offset 2 is behind both children of the body, so the caret is in no line at all.
  editor.selection.setCursorLocation(editor.getBody(), 2);
  editor.execCommand('mceBlockQuote');
  editor.selection.getNode().prepend('c');
  expect(text.read()).toMatch(/<\/table><p>c<\/p>$/);
});

test.each([
  ['a file', '<p><a class="attachment" href="/a.pdf">a</a></p><p>b</p>', 'P'],
  ['a line of a mail', '<div><div>a</div></div>', 'DIV'],
  ['a table', '<table><tbody><tr><td>a</td></tr></tbody></table>', 'TD'],
  ['a heading in a cell', '<table><tbody><tr><td><h2>a</h2></td></tr></tbody></table>', 'H2'],
])('the caret begins in a line, also in %s', async (_, stored, name) => {
  await show(stored);
  expect(editor.selection.getNode().nodeName).toBe(name);
  expect(editor.selection.getNode().textContent).toMatch(/^\uFEFF?a$/);
});

test('a copied widget is another one', async () => {
  await show(Button);
  // Taken from the shown widget, so both copies bring the same id with them.
  const copy = editor.getBody().querySelector('.button-wrapper')?.outerHTML ?? '';
  editor.setContent(copy + copy);
  await vi.waitFor(() => expect(text.widgets.isWaiting()).toBe(false));
  const ids = [...editor.getBody().querySelectorAll('[data-react-widget-id]')].map((widget) =>
    widget.getAttribute('data-react-widget-id'),
  );
  // A set holds equal ids once: had the copies kept theirs, its size would be 1.
  expect(new Set(ids).size).toBe(2);
  expect(normalize(text.read())).toBe(normalize(Button + Button));
});

test('no markup runs script, wherever it comes from', async () => {
  const evil = '<img src="x" onerror="alert(1)">';
  // Encoded like this, the handler is no attribute of the outer markup. It would show up only when
  // the values are unpacked, so that content has to be cleaned as well.
  const hidden = btoa(JSON.stringify({ stored: `<div>${evil}</div>` }));
  const box = (name: string) => `<div ${name}="a" data-react-values="${hidden}">b</div>`;
  for (const markup of [evil, box('data-react-src'), box('data-waiting')]) {
    text.show(`<p>a</p>${markup}`);
    await vi.waitFor(() => expect(text.widgets.isWaiting()).toBe(false));
    expect(editor.getBody().innerHTML).not.toContain('onerror');
  }
});
