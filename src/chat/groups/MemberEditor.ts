/*
 * Turns choices made in the member list into requests and then into changes of the group record
 * held by the panel. A chosen member leads either to the profile or to a select dialog, whose
 * answer run carries out; the contact picker hands its choices straight to change. For each change
 * the server is asked first, then the local record is edited, then the panel is told to redraw, so
 * a failed request leaves record and screen as they were. No state is kept here besides the panel,
 * from which the group and the viewer's rights are read on each call.
 */
import { api } from '../../core/api/api';
import { Spinner } from '../../core/dom/Spinner';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Participant } from '../../core/records/conversation';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { openLink } from '../../toolkit/links/openLink';
import { defaultOnError } from '../../toolkit/ui/failures';
import { askAndDo } from './askAndDo';
import { leaveGroup } from './createGroupActions';
import { getText } from './getText';
import {
  addMember,
  demoteMember,
  getMemberActions,
  isOwnID,
  promoteMember,
  removeMember,
} from './groupRoles';
import type { SettingsPanel } from './SettingsPanel';

/** Adds and removes the members of a group, and gives and takes the rights to look after it. */
export class MemberEditor {
  constructor(private readonly panel: SettingsPanel) {}

  /** Opens a member's profile, or offers it among what else can be done with them. */
  choose(member: Participant): void {
    const { group, isAdministered } = this.panel;
    const items = getMemberActions(group, member, isAdministered);
    // An empty list passes this test too, so a member without actions leads to the profile and not
    // to an empty dialog.
    if (items.every(({ id }) => id === 'openProfile')) {
      openProfile(member);
      return;
    }
    const dialog = new Dialog(
      { type: 'select', cssClass: 'group-chat-actions', autoHide: false, items },
      (_event, action = '') => {
        const item = dialog.widget.querySelector<HTMLButtonElement>(`[select-item-id="${action}"]`);
        // The panel may have closed while the dialog stood open, or the action may match no item;
        // either way the dialog closes and nothing is run.
        if (this.panel._isDisposed || !item) dialog.hide();
        else if (action === 'openProfile') {
          dialog.hide();
          openProfile(member);
        } else void this.run(action, member, item, dialog);
      },
      () => dialog.hide(),
    );
  }

  /** Lets administrators choose who else takes part; each choice counts at once. */
  async openContacts(row: HTMLElement): Promise<void> {
    const { group } = this.panel;
    const spinner = new Spinner({ parent: row });
    try {
      const Contacts = await zarn.load('vel.ui.widget.chatcomponents.Contacts');
      // Loading takes time, so the panel can be gone by now. The finally block still takes the
      // spinner off the row.
      if (this.panel._isDisposed) return;
      const contacts = new Contacts({
        installationID: group.installationID,
        headless: !vel.mobile,
        editMode: true,
        groupMode: true,
        renderMe: true,
        changeMemberCallback: (id, action, callback) => {
          // The picker learns the outcome through its callback, as 'done' or 'fail' with the id.
          // Errors are shown here because change lets them through.
          this.change(id, action).then(
            () => callback('done', id),
            (error: ApiError) => {
              defaultOnError(error);
              callback('fail', id);
            },
          );
        },
        refreshMembersCallback: () => this.panel.drawMembers(),
      });
      const members = group.participants?.data ?? [];
      const selectedUserIDs = new Map(members.map(({ id, entityType = 'user' }) => [id, entityType]));
      contacts.show({ selectedUserIDs, skipDispose: true });
      if (vel.mobile) return;
      new Dialog({
        cssClass: 'chat-group-settings-add',
        headline: getText('edit'),
        content: contacts.getWidget(),
        okButtonText: getText('edit.back'),
        // The picker goes when the dialog has faded out.
        onHide: () => setTimeout(() => contacts._onClose(), 300),
      });
    } catch (error) {
      defaultOnError(error as Error);
    } finally {
      spinner.wrapper.remove();
    }
  }

  private async run(action: string, member: Participant, item: HTMLElement, dialog: Dialog): Promise<void> {
    if (action === 'removeFromGroup') {
      if (isOwnID(member.id)) {
        dialog.hide();
        leaveGroup(this.panel);
      } else if (await askAndDo('member.remove', () => this.change(member.id, 'remove'))) {
        dialog.hide();
        getGrowlAdapter().show(getText('member.removed'), { type: 'success' });
      }
      return;
    }
    // The item disabled below marks a running request, so a second click before the answer starts
    // nothing.
    if (dialog.widget.querySelector(':disabled')) return;
    item.setAttribute('disabled', '');
    new Spinner({ parent: item });
    try {
      await (action === 'addAdmin' ? this.promote(member) : this.demote(member));
    } catch (error) {
      defaultOnError(error as ApiError);
    }
    dialog.hide();
  }

  private async change(id: string, action: 'add' | 'remove'): Promise<void> {
    const { panel } = this;
    const { group } = panel;
    // The record added is the one the server answers with, since the picker hands over just an id.
    if (action === 'add') addMember(group, await api.addParticipant(group.id, id));
    else {
      await api.removeParticipant(group.id, id);
      removeMember(group, id);
    }
    panel.drawMembers();
  }

  private async promote({ links }: Participant): Promise<void> {
    if (!links?.promote) return;
    promoteMember(this.panel.group, await api.followLink<Participant>(links.promote));
    this.panel.drawMembers();
  }

  private async demote(member: Participant): Promise<void> {
    if (!member.links?.demote) return;
    await api.followLink(member.links.demote);
    demoteMember(this.panel.group, member);
    // Demoting oneself ends the viewer's own administration, so the panel is told of that instead
    // of being asked to redraw the members.
    if (isOwnID(member.id)) this.panel.endAdministration();
    else this.panel.drawMembers();
  }
}

function openProfile({ id }: Participant): void {
  const path = `/profile/${encodeURIComponent(id)}`;
  if (authMgr.isAdminPanel()) openLink({ useDefault: true }, path);
  else navigationMgr.goTo(path);
}
