/*
 * Carries out what is chosen in the member list or the contact picker, as plain functions that all
 * work on the panel passed in. A change runs in a fixed order: the request goes out and its answer
 * is awaited, the group's record is edited, and the panel updates from that record. When a request
 * fails the record isn't edited here; the panel is asked to show the group anew, because the
 * server may have stored the change all the same. Removing oneself is handed on to leaveGroup,
 * which has its own question.
 */
import { api } from '../../core/api/api';
import { Spinner } from '../../core/dom/Spinner';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Participant } from '../../core/records/conversation';
import { zarn } from '../../core/registry/zarn';
import { waitForAnswer, waitForRemoval } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { openLink } from '../../toolkit/links/openLink';
import { findWayOn } from '../../toolkit/lists/findWayOn';
import { askAndDo } from './askAndDo';
import { leaveGroup } from './endGroup';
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

/** Opens a member's profile, or offers it among what else can be done with them. */
export function chooseMember(panel: SettingsPanel, member: Participant): void {
  const items = getMemberActions(panel.group, member, panel.isAdministered);
  // True for an empty list as well, so the profile opens where there is nothing to choose from.
  if (items.every(({ id }) => id === 'openProfile')) {
    openProfile(member);
    return;
  }
  const dialog = new Dialog(
    { type: 'select', cssClass: 'group-chat-actions', autoHide: false, items },
    (_event, action = '') => {
      const item = dialog.widget.querySelector<HTMLButtonElement>(`[select-item-id="${action}"]`);
      // The dialog can outlive the panel, and then no action may be started from it any more.
      if (panel._isDisposed || !item) dialog.hide();
      else if (action === 'openProfile') {
        dialog.hide();
        openProfile(member);
      } else if (action === 'removeFromGroup') void remove(panel, member, dialog);
      else void changeRights(panel, action, member, item, dialog);
    },
    () => dialog.hide(),
  );
}

function openProfile({ id }: Participant): void {
  const path = `/profile/${encodeURIComponent(id)}`;
  if (authMgr.isAdminPanel()) openLink({ useDefault: true }, path);
  else navigationMgr.goTo(path);
}

async function remove(panel: SettingsPanel, { id }: Participant, dialog: Dialog): Promise<void> {
  if (isOwnID(id)) {
    dialog.hide();
    leaveGroup(panel);
    return;
  }
  // Looked up before the request, because the update after a removal redraws the list without this
  // row. The id is escaped since it stands inside a selector.
  const row = document.querySelector<HTMLElement>(`[data-member-id="${CSS.escape(id)}"]`);
  const goOn = findWayOn(row, '[data-member-id]', row?.parentElement);
  const takeOut = () =>
    changeMember(panel, id, 'remove').catch((error) => {
      // The group is fetched anew without waiting for it, while the error is thrown on: askAndDo
      // needs it to tell the reason and keep the question open for another try.
      void panel.renewAfter(error);
      throw error;
    });
  if (await askAndDo('member.remove', takeOut)) {
    dialog.hide();
    // Runs after the dialog has been hidden, with the way on that was worked out while the row was
    // still there.
    goOn();
    getGrowlAdapter().show(getText('member.removed'), { type: 'success' });
  }
}

async function changeRights(
  panel: SettingsPanel,
  action: string,
  member: Participant,
  item: HTMLElement,
  dialog: Dialog,
): Promise<void> {
  // A disabled item means that a request is running, so a further click is ignored until the
  // dialog closes.
  if (dialog.widget.querySelector(':disabled')) return;
  item.setAttribute('disabled', '');
  new Spinner({ parent: item });
  try {
    await (action === 'addAdmin' ? promote(panel, member) : demote(panel, member));
  } catch (error) {
    void panel.fail(error as ApiError);
  }
  dialog.hide();
}

async function promote(panel: SettingsPanel, { links }: Participant): Promise<void> {
  // Without the link the server doesn't offer the step; nothing is sent and the caller just closes
  // the dialog.
  if (!links?.promote) return;
  promoteMember(panel.group, await waitForAnswer(api.followLink<Participant>(links.promote)));
  panel.update();
}

async function demote(panel: SettingsPanel, member: Participant): Promise<void> {
  if (!member.links?.demote) return;
  await waitForAnswer(api.followLink(member.links.demote));
  demoteMember(panel.group, member);
  // Whoever gives up their own rights is no longer an administrator, which the panel has to handle
  // beyond a plain update.
  if (isOwnID(member.id)) panel.endAdministration();
  else panel.update();
}

/**
 * Errors go to the caller, since a removal from the list and a choice in the picker answer them
 * differently.
 */
async function changeMember(panel: SettingsPanel, id: string, action: 'add' | 'remove'): Promise<void> {
  const { group } = panel;
  if (action === 'add') addMember(group, await waitForAnswer(api.addParticipant(group.id, id)));
  else {
    await waitForRemoval(api.removeParticipant(group.id, id));
    removeMember(group, id);
  }
  panel.update();
}

/** Lets administrators choose who else takes part; each choice counts at once. */
export async function addMembers(panel: SettingsPanel): Promise<void> {
  const { group } = panel;
  const Contacts = await zarn.load('vel.ui.widget.chatcomponents.Contacts');
  // The panel may have closed while the picker's code was loading.
  if (panel._isDisposed) return;
  const contacts = new Contacts({
    installationID: group.installationID,
    headless: !vel.mobile,
    editMode: true,
    groupMode: true,
    renderMe: true,
    changeMemberCallback: (id, action, callback) => {
      changeMember(panel, id, action).then(
        () => callback('done', id),
        async (error: ApiError) => {
          // Must be awaited: the next line reads the members from the panel's group after it has
          // been shown anew.
          await panel.fail(error);
          const isMember = panel.group.participants?.data?.some((member) => member.id === id) ?? false;
          // What counts is where the member stands now, not that the request failed. If an add
          // failed but the id is in the group, true === true gives 'done'; if a removal failed and
          // the id is still there, true === false gives 'fail'.
          callback(isMember === (action === 'add') ? 'done' : 'fail', id);
        },
      );
    },
    refreshMembersCallback: () => panel.update(),
  });
  const members = group.participants?.data ?? [];
  // Members without a type count as users: a record with just the id 'a' becomes the entry 'a' →
  // 'user'.
  const selectedUserIDs = new Map(members.map(({ id, entityType = 'user' }) => [id, entityType]));
  contacts.show({ selectedUserIDs, skipDispose: true });
  // The dialog is for desktops; on mobile the picker isn't headless and needs no frame from here.
  if (vel.mobile) return;
  new Dialog({
    cssClass: 'chat-group-settings-add',
    headline: getText('edit'),
    content: contacts.getWidget(),
    okButtonText: getText('edit.back'),
    // The picker goes when the dialog has faded out.
    onHide: () => setTimeout(() => contacts._onClose(), 300),
  });
}
