/*
 * Builds the frame that a field puts its control into and appends it to the parent at once.
 * Callers add the control to the returned container and use the returned id to label it.
 */
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import type { FieldOptions } from './EditorField';

/**
 * Shared by all forms and never reset, so the ids stay unique while several forms are open.
 */
let created = 0;

/** The outer element of a field, with its headline and explanation. The control comes after them and is named by them. */
export function createFieldElement(
  parent: HTMLElement,
  kind: string,
  { slug, headline, tooltip }: Pick<FieldOptions, 'slug' | 'headline' | 'tooltip'>,
): { container: HTMLElement; headlineID: string | null } {
  const container = domUtil.createEl('div', `editor-field ${kind} editor-field-${slug}`, null, null, parent);
  // Without a headline a tooltip is dropped too, since it hangs on the headline.
  if (!headline) return { container, headlineID: null };
  container.classList.add('with-headline');
  const headlineID = `editor-headline-${created++}`;
  const title = element('h5', 'editor-field-headline', [element('span', '', [headline], { id: headlineID })]);
  container.append(title);
  if (tooltip) {
    title.classList.add('with-tooltip');
    const parts = [createIcon(IconGlyph.help), element('p', 'tooltip', [tooltip])];
    // Makes the help reachable by keyboard. Browsers visit a tabindex of 0 after the positive ones
    // that renderFields hands out.
    title.append(element('span', 'help tooltip-parent', parts, { tabindex: 0 }));
  }
  return { container, headlineID };
}
