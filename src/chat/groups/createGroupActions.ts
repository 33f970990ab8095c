/*
 * Builds the rows for actions on the whole group and runs them. Which rows appear depends on the
 * actions and links in the group's record, and for deleting also on the viewer's rights. Status
 * changes run at once, while leaving and deleting ask first through askAndDo. Both paths stop the
 * conversation's polling before the request; a status change starts it again in the end, leaving
 * and deleting only after a failure.
 */
import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { askAndDo } from './askAndDo';
import { getText } from './getText';
import { countAdmins } from './groupRoles';
import { markEnds } from './MemberList';
import type { SettingsPanel } from './SettingsPanel';

/** What the viewer can do with the whole group: silence it, put it away, leave or delete it, as the server offers. */
export function createGroupActions(panel: SettingsPanel): HTMLElement {
  const { group, isAdministered } = panel;
  const list = domUtil.createEl('div', 'settings-list group-actions');
  const addRow = (label: string, classes: string, run: (row: HTMLButtonElement) => unknown) => {
    const row = domUtil.createEl('button', `item clickable ${classes}`, null, { type: 'button' }, list);
    row.textContent = getText(label);
    row.addEventListener('click', () => run(row));
  };
  for (const action of ['unmute', 'mute', 'archive', 'unarchive']) {
    if (!linkStore.hasAction(group.status, action)) continue;
    addRow(`status.${action}`, action, (row) => changeStatus(panel, action, row, list));
  }
  if (group.links?.leave) addRow('leave', 'leave', () => leaveGroup(panel));
  if (group.links?.delete && isAdministered) addRow('delete', 'delete', () => endWith(panel, 'delete'));
  // Has to come after the last addRow, as the rows present now decide which are the ends.
  markEnds(list);
  return list;
}

async function changeStatus(
  { conversation, group }: SettingsPanel,
  action: string,
  row: HTMLElement,
  list: HTMLElement,
): Promise<void> {
  const setBusy = (isBusy: boolean) => {
    // Covers the rows for leaving and deleting too, so nothing else can be started from this list
    // during a status change.
    for (const button of list.querySelectorAll('button')) button.disabled = isBusy;
  };
  setBusy(true);
  const spinner = new Spinner({ parent: row });
  // An answer from before would undo the change on the screen.
  conversation.stopPolling();
  try {
    await linkStore.performAction(group.status, action);
    // The inbox hears of it from the conversation, and closes what has moved to its other list.
    await conversation.refresh(true);
    // Matches 'mute' and 'unmute' but neither 'archive' nor 'unarchive', so the settings open
    // again just for the first two.
    if (action.endsWith('mute')) await conversation.openGroupSettings();
  } catch (error) {
    defaultOnError(error as ApiError);
  }
  // Reached after a failure as well, since the catch above doesn't throw on; otherwise the rows
  // would stay disabled and polling stopped.
  spinner.wrapper.remove();
  setBusy(false);
  conversation.startPolling();
}

export function leaveGroup(panel: SettingsPanel): void {
  // An administrator who counts 1 is the last one and gets a notice instead of the question; with
  // 2 the leaving goes ahead.
  const isLastAdmin = panel.isAdministered && countAdmins(panel.group) === 1;
  if (!isLastAdmin) return void endWith(panel, 'leave');
  new Dialog({
    headline: getText('leave.headline'),
    content: getText('leave.descr.last-admin'),
    okButtonText: getText('leave.ok.last-admin'),
    okButtonClass: 'neutral',
  });
}

async function endWith(panel: SettingsPanel, action: 'leave' | 'delete'): Promise<void> {
  const { conversation, group } = panel;
  const link = group.links?.[action];
  if (!link) return;
  await askAndDo(action, async () => {
    conversation.stopPolling();
    try {
      await api.followLink(link);
    } catch (error) {
      conversation.startPolling();
      // Thrown on so that askAndDo shows the error and keeps its question open; dropGroup is then
      // not reached.
      throw error;
    }
    panel.dropGroup();
  });
}
