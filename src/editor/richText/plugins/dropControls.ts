import { domUtil } from '../../../core/dom/domUtil';

/** Drawings, which are as wide as the text without their styles, and what is filled in on other pages. */
const useless = 'svg, canvas, input, select, textarea, datalist, progress, meter';

/** Fonts that show pictures in place of letters or words. Texts may name one behind their own. */
const iconFont = /^[^,]*(?:icons?\b|symbols|awesome|glyph)/i;
const iconClass = /^(?:material-(?:icons|symbols)|glyphicon|fa[brs]?$)|(?:^|(?<!has|with)-)icons?$/;
/** Such as "arrow_back", or one sign. */
const iconName = /^(?:[a-z\d_]*|.)$/su;

function isIcon({ style, classList, textContent }: HTMLElement): boolean {
  const looksSo = iconFont.test(style.fontFamily) || [...classList].some((name) => iconClass.test(name));
  return looksSo && iconName.test(textContent?.trim() ?? '');
}

/** Takes the icons, fields and buttons of a web page out of what was copied there. Buttons leave their words behind. */
export function dropControls(pasted: HTMLElement): void {
  for (const element of pasted.querySelectorAll(useless)) element.remove();
  for (const element of pasted.querySelectorAll<HTMLElement>('i, em, span')) {
    if (isIcon(element)) element.remove();
  }
  for (const element of pasted.querySelectorAll('button, label')) {
    // They stood apart.
    element.after(' ');
    domUtil.unwrap(element);
  }
}
