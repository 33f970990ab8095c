import { element } from '../../core/dom/element';

/** A picture of the icon font for hand-built pages, by its character. What it stands for is said beside it. */
export function createIcon(glyph: string, classes = ''): HTMLElement {
  return element('span', `vel-icon ${classes}`.trim(), [glyph], { 'aria-hidden': 'true' });
}
