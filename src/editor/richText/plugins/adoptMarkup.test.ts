/*
 * Runs pasted markup through adoptMarkup and compares the complete result, so a case fails both
 * when something is lost and when something foreign stays. The cases cover word processor lists,
 * emphasis given by styles, foreign names and widgets, icons, emojis, tables and unknown elements.
 * Several of them depend on the order of steps in adoptMarkup, because a later step removes the
 * styles or elements that an earlier one has to read.
 */
import { expect, test } from 'vitest';
import { adoptMarkup } from './adoptMarkup';

const entry = (level: number, mark: string, text: string) =>
  `<p class=MsoListParagraph style='text-indent:-18.0pt;mso-list:l0 level${level} lfo1'><![if !supportLists]>` +
  `<span style='font-family:Symbol'><span style='mso-list:Ignore'>${mark}<span>&nbsp;&nbsp;</span></span></span><![endif]>${text}</p>`;
/**
 * Expected to come back unchanged. Its classes stay because they are inside a stored piece, "pdf"
 * as a kind of file, and its spans aren't unwrapped because they still have a class.
 */
const card =
  '<a class="attachment plugin mceNonEditable pdf" href="/a.pdf"><span class="inner"><span class="title">A</span></span></a>';

// Each row holds a name, the pasted markup and what must be left of it. In the single cell, the
// blank inside the span can be trimmed only after the span is unwrapped. In the table with lines,
// the border attribute has to be judged while the cells still have their styles. For the lines, A
// gets a break after it but B, being last, gets none, and the break after C is set before its
// unknown element is unwrapped.
test.each([
  [
    'lists of a word processor',
    `<p class=MsoNormal style='margin:0'>A</p>${entry(1, '·', 'B')}${entry(2, 'o', 'C')}${entry(1, '·', 'D')}<p>E</p>${entry(1, '1.', 'F')}`,
    '<p>A</p><ul><li>B<ul><li>C</li></ul></li><li>D</li></ul><p>E</p><ol><li>F</li></ol>',
  ],
  [
    'numbers between other paragraphs, and their kind',
    `${entry(1, '1.', 'A')}<p>B</p>${entry(1, '2.', 'C')}${entry(2, 'h)', 'D')}${entry(2, 'i)', 'E')}${entry(1, '·', 'F')}${entry(1, '3.', 'G')}`,
    '<ol><li>A</li></ol><p>B</p><ol start="2"><li>C<ol type="a" start="8"><li>D</li><li>E</li></ol></li></ol>' +
      '<ul><li>F</li></ul><ol start="3"><li>G</li></ol>',
  ],
  [
    'lists whose markup is wrapped anywhere',
    `${entry(1, 'o', 'A')}${entry(1, 'o', 'B')}`.replaceAll('mso-list:', 'mso-list:\n'),
    '<ul><li>A</li><li>B</li></ul>',
  ],
  [
    'Roman numbers',
    `${entry(1, 'III.', 'A')}${entry(1, 'IV.', 'B')}`,
    '<ol type="I" start="3"><li>A</li><li>B</li></ol>',
  ],
  [
    'emphasis of documents on the web',
    '<b style="font-weight:normal" id="docs"><p style="line-height:1.4"><span style="font-size:11pt;font-weight:700">A</span>' +
      '<span style="font-style:italic;color:red">B</span><span style="font-weight:400">C</span>' +
      '<span style="text-decoration:line-through">D</span><a href="/e"><span style="text-decoration:underline">E</span></a></p></b>',
    '<p><strong>A</strong><em>B</em>C<s>D</s><a href="/e">E</a></p>',
  ],
  [
    'structure, without foreign looks and names',
    '<style>p { display: none }</style><h2 style="color:red" id="header">A</h2><div class="overlay"><a class="more" href="/b">B</a></div><b>C</b>',
    '<h2>A</h2><div><a href="/b">B</a></div><b>C</b>',
  ],
  [
    'places that its links lead to, and footnote marks as text',
    '<p><a href="#plan">A</a><a href="#_ftn1" name="_ftnref1"><span>[1]</span></a></p><h2 id="plan">B</h2><h2 id="menu">C</h2>',
    '<p><a href="#plan">A</a>[1]</p><h2 id="plan">B</h2><h2>C</h2>',
  ],
  [
    'words, without the icons, fields and looks of a web page',
    '<h2>A <svg><path d="M0 0h9v9z"></path></svg></h2><p><i class="fa fa-home"></i><span style="font-family: &quot;Material Icons&quot;">home</span>B</p>' +
      '<button>C</button><button>D</button><input value="E"><font color="red" size="7">F</font><p align="center" class="icon-text">G</p>',
    '<h2>A </h2><p>B</p>C D F<p>G</p>',
  ],
  [
    'words that stand beside an icon, or in a font with one behind it',
    '<p><span class="with-icon">one</span> <span class="text-icon">Two</span> <span style="font-family: Inter, FontAwesome">three</span></p>',
    '<p>one Two three</p>',
  ],
  [
    'raised and lowered signs',
    '<p>m³ m<sup>3</sup> m<span style="vertical-align:super">3</span> H₂O H<span style="vertical-align:sub">2</span>O</p>',
    '<p>m³ m<sup>3</sup> m<sup>3</sup> H₂O H<sub>2</sub>O</p>',
  ],
  [
    'the lines of a table, wherever a word processor writes them',
    '<table border="0"><tbody><tr><td style="border:solid black 1.0pt" bgcolor="red">A</td></tr></tbody></table>' +
      '<table border="0"><tbody><tr><td>B</td></tr></tbody></table>',
    '<table><tbody><tr><td>A</td></tr></tbody></table><table border="0"><tbody><tr><td>B</td></tr></tbody></table>',
  ],
  [
    'the words of a single cell, with line breaks and emphasis',
    '<table><colgroup></colgroup><tr><td><span>&nbsp;</span>4 <b>200</b> €<br>net </td></tr></table>',
    '4 <b>200</b> €<br>net',
  ],
  [
    'pictures around a single cell',
    '<table><tbody><tr><td></td></tr></tbody></table><p><img src="/a.png"></p>',
    '<table><tbody><tr><td></td></tr></tbody></table><p><img src="/a.png"></p>',
  ],
  [
    'emojis that were pictures, and no other pictures',
    '<p>A<img src="/smile.png" alt="😀"><img src="/flag.png" alt="🇩🇪"> <img src="/b.png" alt="👩🏽‍💻👍"><img src="/one.png" alt="1"></p>',
    '<p>A😀🇩🇪 👩🏽‍💻👍<img src="/one.png" alt="1"></p>',
  ],
  [
    'the words of elements that only other pages know',
    '<app-card><p>A <g-emoji>B</g-emoji></p></app-card><o:p>C</o:p><mention-block user-id="1">D</mention-block>',
    '<p>A B</p>C<mention-block user-id="1">D</mention-block>',
  ],
  [
    'lines that were none by their names',
    '<p><span style="display: block">A</span><span style="display: block">B</span></p><app-a style="display: flex">C</app-a>D',
    '<p>A<br>B</p>C<br>D',
  ],
  ['files of this client', card, card],
  [
    'the words of widgets alone',
    '<div data-widget-src="internal://corvane.content.widgets.ExternalScript">A</div><p data-react-src="a">B</p>',
    '<div>A</div><p>B</p>',
  ],
])('text from elsewhere keeps %s', (_, markup, adopted) => {
  // The comparison is of strings, so the order of attributes counts too, such as type before start
  // on a list.
  expect(adoptMarkup(markup).innerHTML).toBe(adopted);
});
