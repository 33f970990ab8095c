/*
 * Composes a colleague's portrait as SVG from the parts of a name such as "curly-4". Style and
 * skin tone are read from the name, while hair colour, clothes, wall, beard and glasses are chosen
 * through `chance`, each with a key of its own. The paths share one coordinate system around the
 * face, so moving one shape means moving its neighbours.
 */
import { chance } from '../data/ids';

/**
 * The tone in a name is the index here, from light to dark; the choice of hair colours relies on
 * that order.
 */
const skins = ['#f6d3bd', '#eebf9f', '#d9a07a', '#b97a55', '#8d5a3c', '#6a4230'];
const hairs = ['#2a1d17', '#4a2f20', '#7a4b2a', '#b3753c', '#d9ae6a', '#8d8f94', '#c9cbd0'];
/**
 * Takes the first two of `hairs`, so the darkest colours must stay in front.
 */
const darkHairs = hairs.slice(0, 2);
const walls = ['#cfe3e4', '#f3dcc6', '#d9dff0', '#e5e0cf', '#f0d3cf', '#d4e5d0', '#e3d8ec'];
const clothes = ['#0b5c63', '#25364d', '#c8553d', '#e0a63a', '#6b7f99', '#3f6f4f', '#f2f0ea', '#7b3f58'];

/** Hair behind and in front of the face; the face's middle is at 300, 265. */
const styles: Record<string, [behind: string, front: string]> = {
  long: [
    '<path d="M300 118c-104 0-142 74-142 168 0 88-14 150-30 196 52 34 292 34 344 0-16-46-30-108-30-196 0-94-38-168-142-168z"/>',
    '<path d="M190 268c-6-100 44-142 110-142s116 42 110 142c-18-44-56-72-92-82-34 36-78 58-116 82z"/>',
  ],
  bob: [
    '<path d="M300 120c-100 0-140 66-138 156 0 62 4 102 22 124h232c18-22 22-62 22-124 2-90-38-156-138-156z"/>',
    '<path d="M194 274c-6-92 42-134 106-134s112 42 106 134c-10-40-26-62-46-76-56 10-116 6-142-2-10 20-20 46-24 78z"/>',
  ],
  bun: [
    '<circle cx="300" cy="112" r="52"/><path d="M300 134c-78 0-116 54-112 132h224c4-78-34-132-112-132z"/>',
    '<path d="M194 262c0-78 44-122 106-122s106 44 106 122c-20-50-58-72-106-72s-86 22-106 72z"/>',
  ],
  curly: [
    `<g>${ring(12, 128, 58)}</g>`,
    '<circle cx="226" cy="176" r="38"/><circle cx="276" cy="154" r="40"/><circle cx="330" cy="154" r="40"/><circle cx="376" cy="178" r="36"/>',
  ],
  short: [
    '<path d="M300 128c-82 0-118 52-112 142h224c6-90-30-142-112-142z"/>',
    '<path d="M190 262c-8-90 38-134 112-134 72 0 118 46 108 134-10-28-18-48-32-62-60 6-120-2-156-10-16 18-26 42-32 72z"/>',
  ],
  quiff: [
    '<path d="M300 136c-76 0-112 48-108 128h216c4-80-32-128-108-128z"/>',
    '<path d="M192 250c-4-60 6-96 40-118 46-36 132-34 164 2 24 26 22 72 14 116-8-26-16-42-28-54-50-18-110-18-160 0-14 12-24 28-30 54z"/>',
  ],
  bald: ['', '<path d="M196 276c-6-30-4-56 6-76 4 26 4 50 4 76zM404 276c6-30 4-56-6-76-4 26-4 50-4 76z"/>'],
};

/**
 * Sets circles along an arc over the head. It must remain a function declaration, because `styles`
 * calls it while the module loads.
 */
function ring(count: number, radius: number, size: number): string {
  return Array.from({ length: count }, (_, index) => {
    // Runs from 0.85π to 2.15π; as y grows downwards, that passes over the top and leaves the chin
    // open. With 12 circles and radius 128 the first is at 186, 320 and the last at 414, 320. A
    // count of 1 would divide by zero.
    const angle = Math.PI * (0.85 + (index / (count - 1)) * 1.3);
    const x = Math.round(300 + Math.cos(angle) * radius);
    const y = Math.round(262 + Math.sin(angle) * radius);
    return `<circle cx="${x}" cy="${y}" r="${size}"/>`;
  }).join('');
}

/** Draws a colleague; the name holds hair style, skin tone from 0 to 5, and something that tells two people apart. */
export function drawPortrait(name: string): Buffer {
  const [style = '', tone = '1'] = name.split('-');
  // Scales a chance to an index: 0.5 with eight clothes gives 4, the fifth colour. It stays within
  // the list as long as the chance is at least 0 and below 1.
  const pick = <T>(list: T[], what: string) => list[Math.floor(chance(`${name} ${what}`) * list.length)] as T;
  // A tone that is no number or beyond the list falls back to the second skin.
  const skin = skins[Number(tone)] ?? (skins[1] as string);
  // Tones 3 to 5 choose among the dark colours only, so "curly-4" has two possible hair colours
  // instead of seven.
  const hair = pick(Number(tone) > 2 ? darkHairs : hairs, 'hair');
  const [behind, front] = styles[style] ?? ['', ''];
  const mayHaveBeard = ['short', 'quiff', 'bald'].includes(style);
  const hasBeard = mayHaveBeard && chance(`${name} beard`) < 0.4;
  const hasGlasses = chance(`${name} glasses`) < 0.3;
  const cloth = pick(clothes, 'clothes');
  // Later shapes cover earlier ones: hair behind, clothes, neck, ears, face, beard, front hair,
  // then the features. The view box shows 80 to 520 across and 50 to 490 down, enlarged to 600
  // pixels, so shoulders that reach 620 are cut off at the edge.
  return Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="80 50 440 440" width="600" height="600">
    <defs><linearGradient id="light" x1="0" y1="0" x2="1" y2="1">
      <stop stop-color="#fff" stop-opacity=".45"/><stop offset="1" stop-color="#1f2a37" stop-opacity=".18"/>
    </linearGradient></defs>
    <rect width="600" height="600" fill="${pick(walls, 'wall')}"/><rect width="600" height="600" fill="url(#light)"/>
    <g fill="${hair}">${behind}</g>
    <path d="M60 620c4-122 84-164 178-178h124c94 14 174 56 178 178z" fill="${cloth}"/>
    <path d="M252 350h96v82c0 34-96 34-96 0z" fill="${skin}"/>
    <path d="M252 372c30 30 66 30 96 0v26c-30 26-66 26-96 0z" fill="#1f1410" opacity=".14"/>
    <circle cx="196" cy="276" r="20" fill="${skin}"/><circle cx="404" cy="276" r="20" fill="${skin}"/>
    <path d="M198 244c0-66 44-104 102-104s102 38 102 104c0 86-42 148-102 148s-102-62-102-148z" fill="${skin}"/>
    ${hasBeard ? `<path d="M200 276c4 78 44 122 100 122s96-44 100-122c-14 34-30 46-56 46-18-12-70-12-88 0-26 0-42-12-56-46z" fill="${hair}"/>` : ''}
    <g fill="${hair}">${front}</g>
    <g fill="none" stroke="#2a1d17" stroke-linecap="round" stroke-width="7">
      <path d="M240 240q18-10 34 0M326 240q18-10 34 0" opacity=".75"/>
      <path d="M300 270q-8 24 4 30" opacity=".22"/>
      <path d="M268 334q32 26 64 0" stroke="${hasBeard ? '#f7e9e2' : '#8a3b34'}"/>
      ${hasGlasses ? '<g stroke-width="6"><circle cx="257" cy="268" r="31"/><circle cx="343" cy="268" r="31"/><path d="M288 264q12-8 24 0"/></g>' : ''}
    </g>
    <circle cx="257" cy="268" r="9" fill="#2a1d17"/><circle cx="343" cy="268" r="9" fill="#2a1d17"/>
  </svg>`);
}
