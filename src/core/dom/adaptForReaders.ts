import { showInOrder } from './htmlText';

/** What a site in a frame may do: run and open windows, but not lead the client elsewhere. */
export const siteSandbox = 'allow-same-origin allow-scripts allow-forms allow-popups';

const playerSandbox = `${siteSandbox} allow-popups-to-escape-sandbox allow-presentation allow-downloads`;

/** Frames that can have a sandbox: some browsers show no PDF in one. */
export const heldFrames = 'iframe:not([src*=".pdf" i])';

/** Where a style sheet keeps its rules until `scopeSheets` applies them to the text alone. */
export const storedRules = 'data-stored-rules';

const without =
  (...names: string[]) =>
  (element: Element) => {
    for (const name of names) element.removeAttribute(name);
  };

/** What players and tours need. Anything else a site could use in the company's name, for browsers ask about the client. */
const permissions =
  /^\s*(?:accelerometer|autoplay|clipboard-write|encrypted-media|fullscreen|gyroscope|magnetometer|picture-in-picture|web-share|xr-spatial-tracking)(?!\S)/i;

function holdFrame(frame: Element): void {
  const allowed = frame.getAttribute('allow')?.split(/[;,]/) ?? [];
  const kept = allowed.filter((permission) => permissions.test(permission));
  if (kept.length < allowed.length) frame.setAttribute('allow', kept.join(';').trim());
  // It would show only in browsers without frames, and could become markup when it is read again.
  frame.replaceChildren();
  const stored = frame.getAttribute('sandbox');
  if (stored !== null) {
    const held = stored.split(/\s+/).filter((name) => !/^allow-top-navigation/i.test(name));
    frame.setAttribute('sandbox', held.join(' '));
  } else if (frame.matches(heldFrames)) frame.setAttribute('sandbox', playerSandbox);
}

function holdSheet(sheet: Element): void {
  // One that was held before keeps what it has.
  if (sheet.textContent) sheet.setAttribute(storedRules, sheet.textContent);
  sheet.replaceChildren();
}

/** Where a place in a text keeps an id that is the client's own. */
export const placeName = 'data-place';

const ownIDs = ['wrapper', 'header', 'menu', 'mega-menu', 'sidebar', 'toolbar'];

/** A heading "Menu" would look, and on phones hide, like the client's menu. */
function renamePlace(place: Element): void {
  place.setAttribute(placeName, place.id);
  place.removeAttribute('id');
}

/** Its script, the company's own, works with what is stored; only branches that allow such scripts show the widget. */
const notScripted = ':not([data-widget-src$=".ExternalScript"] *)';

/** Which stored elements readers get in another form, so that they neither cover the client nor lead away from it. */
const changes: Record<string, (element: Element) => void> = {
  // They could ask for passwords. Blocks and widgets draw their own fields later.
  [`:is(input, textarea, select)${notScripted}`]: (field) => field.remove(),
  '[contenteditable]': without('contenteditable'),
  'a.attachment :is(.title, small)': (name) => {
    name.textContent = showInOrder(name.textContent ?? '');
  },
  // What they open lies over everything.
  '[popover]': without('popover'),
  button: without('popovertarget', 'popovertargetaction', 'command', 'commandfor'),
  // A click on it would press something of the client.
  [`label${notScripted}`]: without('for'),
  // Else the page that it opens could send ours elsewhere. Older browsers have no list for links in drawings.
  ':is(a, area)[target]': (link) => (link as HTMLAnchorElement).relList?.add('noopener'),
  // Screen readers would know of nothing else, and the way back of a phone would end here.
  [`[aria-modal]${notScripted}`]: without('aria-modal'),
  [ownIDs.map((id) => `#${id}`).join()]: renamePlace,
  iframe: holdFrame,
  // It could hide the whole client.
  style: holdSheet,
};

/** Parts by which drawings repeat others. Several, each in the next one, are too much work for any browser. */
const repeaters = 'clipPath, marker, mask, pattern';
const keptRepeaters = 2;

/** Takes from cleaned markup what would reach beyond its own place on the screen. */
export function adaptForReaders(text: ParentNode): void {
  for (const [selector, change] of Object.entries(changes)) {
    for (const element of text.querySelectorAll(selector)) change(element);
  }
  for (const part of [...text.querySelectorAll(repeaters)].slice(keptRepeaters)) part.remove();
}
