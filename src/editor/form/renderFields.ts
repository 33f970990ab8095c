/*
 * Walks the layout, finds each field by its slug and renders it into a wrapper of its own; a list
 * becomes a row, filled by a recursive call.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { FieldLayout } from './createFields';
import type { EditorField } from './EditorField';

/** Renders the fields as the layout says. The keyboard goes from field to field in that order. */
export function renderFields(
  fields: EditorField[],
  layout: FieldLayout,
  parent: HTMLElement,
  previousIndex = 0,
): void {
  let tabIndex = previousIndex;
  for (const entry of layout) {
    if (typeof entry !== 'string') {
      const row = domUtil.createEl(
        'div',
        'editor-field-row',
        null,
        { 'data-item-count': entry.length },
        parent,
      );
      renderFields(fields, entry, row, tabIndex);
      // The row counted on its own copy, so its length is added here. For ['title', ['image',
      // 'teaser'], 'content'] the indexes are 1, 2, 3 and 4. A slug without a field leaves a gap
      // in a row, which doesn't disturb the order.
      tabIndex += entry.length;
      continue;
    }
    const field = fields.find(({ slug }) => slug === entry);
    if (!field) continue;
    const attributes = { 'data-item-slug': entry };
    field.render(domUtil.createEl('div', 'editor-field-wrapper', null, attributes, parent), ++tabIndex);
  }
}
