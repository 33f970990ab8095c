import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import type { FieldOptions } from './EditorField';

let created = 0;

/** The outer element of a field, with its headline and explanation. The control comes after them and is named by them. */
export function createFieldElement(
  parent: HTMLElement,
  kind: string,
  { slug, headline, tooltip }: Pick<FieldOptions, 'slug' | 'headline' | 'tooltip'>,
): { container: HTMLElement; headlineID: string | null } {
  const container = domUtil.createEl('div', `editor-field ${kind} editor-field-${slug}`, null, null, parent);
  if (!headline) return { container, headlineID: null };
  container.classList.add('with-headline');
  const headlineID = `editor-headline-${created++}`;
  const title = domUtil.createEl('h5', 'editor-field-headline', null, null, container);
  domUtil.createEl('span', null, encodeHTML(headline), { id: headlineID }, title);
  if (tooltip) {
    title.classList.add('with-tooltip');
    const help = domUtil.createEl('span', 'help tooltip-parent', null, { tabindex: 0 }, title);
    domUtil.createEl('span', 'vel-icon', '?', { 'aria-hidden': 'true' }, help);
    domUtil.createEl('p', 'tooltip', encodeHTML(tooltip), null, help);
  }
  return { container, headlineID };
}
