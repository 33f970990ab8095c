import { domUtil } from '../../core/dom/domUtil';

type Part = Node | string | false | null | undefined;

/** An element with what it holds: texts as they are written, and nothing for what isn't there. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  classes: string,
  parts: Part[] = [],
  attributes?: Record<string, string | number | undefined>,
): HTMLElementTagNameMap[Tag] {
  const created = domUtil.createEl(tag, classes, null, attributes);
  created.append(...parts.filter((part): part is Node | string => Boolean(part)));
  return created;
}

/** A picture of the icon font beside a text that says the same. */
export const icon = (glyph: string): HTMLElement =>
  element('span', 'vel-icon', [glyph], { 'aria-hidden': 'true' });
