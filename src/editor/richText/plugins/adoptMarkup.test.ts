import { expect, test } from 'vitest';
import { adoptMarkup } from './adoptMarkup';

const entry = (level: number, mark: string, text: string) =>
  `<p class=MsoListParagraph style='text-indent:-18.0pt;mso-list:l0 level${level} lfo1'><![if !supportLists]>` +
  `<span style='font-family:Symbol'><span style='mso-list:Ignore'>${mark}<span>&nbsp;&nbsp;</span></span></span><![endif]>${text}</p>`;

test.each([
  [
    'lists of a word processor',
    `<p class=MsoNormal style='margin:0'>A</p>${entry(1, '·', 'B')}${entry(2, 'o', 'C')}${entry(1, '·', 'D')}<p>E</p>${entry(1, '1.', 'F')}`,
    '<p>A</p><ul><li>B<ul><li>C</li></ul></li><li>D</li></ul><p>E</p><ol><li>F</li></ol>',
  ],
  [
    'emphasis of documents on the web',
    '<b style="font-weight:normal" id="docs"><p style="line-height:1.4"><span style="font-size:11pt;font-weight:700">A</span>' +
      '<span style="font-style:italic;color:red">B</span><span style="font-weight:400">C</span></p></b>',
    '<p><strong>A</strong><em>B</em>C</p>',
  ],
  [
    'structure',
    '<h2 style="color:red">A</h2><a class="more" href="/b">B</a><b>C</b>',
    '<h2>A</h2><a class="more" href="/b">B</a><b>C</b>',
  ],
])('text from elsewhere keeps %s', (_, markup, adopted) => {
  expect(adoptMarkup(markup).innerHTML).toBe(adopted);
});
