/*
 * Builds the rows of a group's members as DOM elements and reports clicks on them through the two
 * callbacks it is given. Each draw replaces the whole content of element, which itself stays the
 * same and can be put into the page once. What a row offers comes from getMemberActions, so the
 * group's record and the viewer's rights decide its look and whether it reacts. Changes to the
 * group show up only with the next draw.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { Conversation, Participant } from '../../core/records/conversation';
import type { Group, User } from '../../core/records/user';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { groupName, name } from '../../toolkit/names/names';
import { getText } from './getText';
import { getMemberActions } from './groupRoles';

const { createEl } = domUtil;

/** So many members show at first. */
const FEW = 5;

interface MemberListOptions {
  /** Tells that somebody wants to do something with a member. */
  onChoose: (member: Participant) => void;
  /**
   * Gets the clicked row, so that progress can be shown inside it.
   */
  onAdd: (row: HTMLElement) => void;
}

/** Who takes part in a group, and who looks after it. */
export class MemberList {
  readonly element = createEl('div', 'members');
  /**
   * Kept between draws, so a redraw after a change doesn't fold a list that somebody has opened in
   * full.
   */
  private showsAll = false;

  constructor(private readonly options: MemberListOptions) {}

  /** Shows the first few, or all if somebody has asked for them. */
  draw(group: Conversation, isAdministered: boolean, showsAll = this.showsAll): void {
    const members = group.participants?.data ?? [];
    // With 7 members, 5 rows show and the button follows below; with exactly 5 the lengths match
    // and draw returns before creating it.
    const shown = showsAll ? members : members.slice(0, FEW);
    const list = createEl('div', 'settings-list');
    if (isAdministered) list.append(this.createAddRow());
    for (const member of shown) list.append(this.createRow(group, member, isAdministered));
    markEnds(list);
    this.element.replaceChildren(list);
    if (shown.length === members.length) return;
    const button = createEl('button', 'show-all', null, { type: 'button' }, this.element);
    button.textContent = getText('show-all');
    button.addEventListener('click', () => {
      this.showsAll = true;
      this.draw(group, isAdministered);
      // Index 5 is the sixth member, the first one newly revealed. The draw has removed the
      // clicked button, so the focus needs a new place; the add row has no member id and doesn't
      // shift the count.
      this.element.querySelectorAll<HTMLElement>('[data-member-id]')[FEW]?.focus();
    });
  }

  private createAddRow(): HTMLElement {
    const row = createEl('button', 'item add', null, { type: 'button' });
    row.append(createIcon(IconGlyph.invite, 'member-icon'), `${getText('edit')} ...`);
    row.addEventListener('click', () => this.options.onAdd(row));
    return row;
  }

  private createRow(group: Conversation, member: Participant, isAdministered: boolean): HTMLElement {
    const { id, entityType = 'user', links } = member;
    const isUser = entityType === 'user';
    const classes = `item type-${entityType}`;
    const row = isUser
      ? createEl('a', classes, null, { href: `/profile/${encodeURIComponent(id)}`, target: '_blank' })
      : createEl('button', classes, null, { type: 'button' });
    row.dataset.memberId = id;
    row.append(isUser ? getUserPic(member as User, 32) : createIcon(IconGlyph.group, 'member-icon'));
    const title = isUser ? name(member as User) : groupName(member as Group, true, 'flat');
    createEl('span', 'title', null, { dir: 'auto' }, row).textContent = title;
    if (links?.admin) {
      createEl('span', 'badge', null, null, row).textContent = getText('admin.badge');
    }
    const actions = getMemberActions(group, member, isAdministered);
    // Such a row gets no click listener, so onChoose never hears of it.
    if (!actions.length) {
      row.setAttribute('disabled', '');
      return row;
    }
    const opensDialog = actions.some((action) => action.id !== 'openProfile');
    row.classList.add('clickable', opensDialog ? 'with-dialog' : 'with-arrow');
    if (opensDialog) row.ariaHasPopup = 'dialog';
    domUtil.on<MouseEvent>(row, 'click', null, (event) => {
      if (opensElsewhere(event)) return;
      // A user's row is a link to a new tab; without this a plain click would follow it besides
      // calling onChoose.
      event.preventDefault();
      this.options.onChoose(member);
    });
    return row;
  }
}

/**
 * A lone row gets both classes, an empty list none.
 */
export function markEnds({ firstElementChild, lastElementChild }: HTMLElement): void {
  firstElementChild?.classList.add('first');
  lastElementChild?.classList.add('last');
}
