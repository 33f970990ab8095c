import svg2ttf from 'svg2ttf';
import ttf2eot from 'ttf2eot';
import ttf2woff from 'ttf2woff';
import { compress } from 'wawoff2';
import { type Glyph, glyphs } from './glyphs.ts';
import { outline } from './outline.ts';

/** The icon font as an SVG font, from which the other formats are made. */
export function svgFont(): string {
  const rows = glyphs.map((glyph) => {
    const code = `&#x${glyph.char.charCodeAt(0).toString(16)};`;
    return `<glyph glyph-name="${glyph.names[0]}" unicode="${code}" d="${outline(glyph)}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg"><title>Icons</title><defs><font id="corvane-icons" horiz-adv-x="1000">
<font-face font-family="corvane-icons" units-per-em="1000" ascent="850" descent="-150"/>
<missing-glyph horiz-adv-x="1000"/>
${rows.join('\n')}
</font></defs></svg>
`;
}

/** The icon font in every format, by file ending. */
export async function fontFiles(): Promise<Record<string, string | Uint8Array>> {
  const svg = svgFont();
  const ttf = Uint8Array.from(svg2ttf(svg, { ts: 0 }).buffer);
  return { svg, ttf, woff: ttf2woff(ttf), woff2: await compress(ttf), eot: ttf2eot(ttf) };
}

/** The character that shows each picture, by the picture's names. */
export function characters(): Record<string, string> {
  return Object.fromEntries(glyphs.flatMap(({ char, names }) => names.map((name) => [name, char])));
}

/** The pictures that people can choose from, by their first names. */
export function choices(): Record<string, string> {
  const offered = (glyphs as readonly Glyph[]).filter(({ trademarked }) => !trademarked);
  return Object.fromEntries(offered.map(({ char, names }) => [names[0], char]));
}
