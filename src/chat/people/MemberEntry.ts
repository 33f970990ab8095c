import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { encodeHTML } from '../../core/dom/htmlText';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import type { Member, MemberType } from './memberTypes';

const { createEl } = domUtil;

/** Somebody, or a group, that was found or chosen. */
export interface MemberEntry {
  id: string;
  /** Moves along into each new row. */
  icon: HTMLElement;
  title: string;
  /** The beginning of the title, by which people search. */
  name: string;
  /** What it is, such as "user" or "group". */
  type: string;
  /** The kind among which it was found. */
  handlerType: string;
  entity: Member;
}

/** Answers false for members that are not to be listed. */
export type ItemFilter = (entity: Member, entry: MemberEntry) => unknown;

/** The entries of members that were found or chosen among one kind. */
export function createEntries(
  handlerType: string,
  type: MemberType,
  members: Member[] = [],
  itemFilter?: ItemFilter,
): MemberEntry[] {
  const entries = members.map((entity) => {
    const title = type.title(entity);
    const name = type.name?.(entity) ?? title;
    return { id: entity.id, icon: type.icon(entity), title, name, type: type.entity, handlerType, entity };
  });
  return entries.filter((entry) => itemFilter?.(entry.entity, entry) !== false);
}

/** What stands behind the name, such as the size of a group. */
export const getDescription = ({ title, name }: MemberEntry): string => title.slice(name.length);

export interface MemberRowOptions {
  renderRemoveBtn?: boolean;
  /** It is the only one that can be chosen. */
  singleItemRender?: boolean;
}

/** A member's row, with the name as markup if parts of it are emphasised. */
export function createMemberRow(
  entry: MemberEntry,
  name: string | undefined,
  parent: HTMLElement,
  { renderRemoveBtn, singleItemRender }: MemberRowOptions = {},
): HTMLElement {
  const classes = singleItemRender ? 'autocomplete-list-item single-result' : 'autocomplete-list-item';
  const text = (name || encodeHTML(entry.name)) + encodeHTML(getDescription(entry));
  const row = createEl('div', classes, null, { 'data-item-id': entry.id }, parent);
  row.append(entry.icon, createEl('span', 'title', text));
  if (renderRemoveBtn) {
    const label = i18n.get('plugin.add.add-user.remove');
    const attributes = { type: 'button', title: label, 'aria-label': label };
    row.append(element('button', 'vel-icon action-item-remove', [IconGlyph.cancel], attributes));
  }
  return row;
}
