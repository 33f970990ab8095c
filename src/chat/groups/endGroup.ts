/*
 * Leaves or deletes a group after a question, and drops it from the panel once the server has done
 * so. The last administrator gets a notice instead and stays in the group.
 */
import { api } from '../../core/api/api';
import { waitForRemoval } from '../../core/requests/lostAnswer';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { askAndDo } from './askAndDo';
import { getText } from './getText';
import { countAdmins } from './groupRoles';
import type { SettingsPanel } from './SettingsPanel';

export function leaveGroup(panel: SettingsPanel): void {
  const isLastAdmin = panel.isAdministered && countAdmins(panel.group) === 1;
  if (!isLastAdmin) return void endGroup(panel, 'leave');
  new Dialog({
    headline: getText('leave.headline'),
    content: getText('leave.descr.last-admin'),
    okButtonText: getText('leave.ok.last-admin'),
    okButtonClass: 'neutral',
  });
}

export function deleteGroup(panel: SettingsPanel): void {
  void endGroup(panel, 'delete');
}

async function endGroup(panel: SettingsPanel, action: 'leave' | 'delete'): Promise<void> {
  const { conversation, group } = panel;
  const link = group.links?.[action];
  if (!link) return;
  await askAndDo(action, async () => {
    // Polling stays stopped after success, when the group is dropped. A failure starts it again
    // and is thrown on, which keeps the question open for another try.
    conversation.stopPolling();
    try {
      await waitForRemoval(api.followLink(link));
    } catch (error) {
      conversation.startPolling();
      throw error;
    }
    panel.dropGroup();
  });
}
