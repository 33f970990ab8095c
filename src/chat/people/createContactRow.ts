/*
 * Builds the rows of a contact list for colleagues and for groups from one common layout. The two
 * kinds differ in the data attribute that carries the id, and only colleagues get a second line.
 */
import { domUtil } from '../../core/dom/domUtil';
import { sanitizeFlat } from '../../core/dom/sanitize';
import type { User } from '../../core/records/user';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { name } from '../../toolkit/names/names';
import type { MemberEntry } from './MemberEntry';

const { createEl, text } = domUtil;

/** A row with a picture, a name, perhaps a line about it, and the sign that it is chosen. */
function createRow(attributes: Record<string, string>, picture: HTMLElement, title: string, about?: string) {
  const row = createEl('div', 'contact', null, { ...attributes, tabindex: 0 });
  row.append(picture);
  const info = createEl('div', 'info', null, null, row);
  text(title, createEl('span', 'name', null, { dir: 'auto' }, info));
  if (about) text(about, createEl('small', null, null, null, info));
  // The sign is part of each row, chosen or not; nothing here decides whether it is visible.
  row.append(createIcon(IconGlyph.checkmark, 'checkmark'));
  return row;
}

export function createUserRow(user: User): HTMLElement {
  const place = [user.location, user.department, user.position].map((part) => sanitizeFlat(part));
  // Empty parts are dropped before joining: "Berlin", nothing and "Developer" give "Berlin -
  // Developer". If nothing is left, createRow omits the line.
  const about = place.filter(Boolean).join(' - ');
  return createRow({ 'data-user-id': user.id }, getUserPic(user, 36), name(user), about);
}

export function createGroupRow({ id, icon, title }: MemberEntry): HTMLElement {
  // The icon is the entry's own element, so a new row for the same entry takes it out of the
  // former one.
  return createRow({ 'data-group-id': id }, icon, title);
}
