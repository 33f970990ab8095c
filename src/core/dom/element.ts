import { domUtil } from './domUtil';

type Part = Node | string | false | null | undefined;

/** An element with what it holds: texts as they are written, and nothing for what isn't there. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  classes: string,
  parts: Part[] = [],
  attributes?: Record<string, string | number | null | undefined>,
): HTMLElementTagNameMap[Tag] {
  const created = domUtil.createEl(tag, classes, null, attributes);
  for (const part of parts) if (part) created.append(part);
  return created;
}
