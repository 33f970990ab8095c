import { domUtil } from '../../core/dom/domUtil';

/** A picture of the icon font for hand-built pages, by its character. What it stands for is said beside it. */
export function createIcon(glyph: string, classes = ''): HTMLElement {
  const icon = domUtil.createEl('span', `vel-icon ${classes}`.trim(), null, { 'aria-hidden': 'true' });
  icon.textContent = glyph;
  return icon;
}
