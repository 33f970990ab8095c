import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { askAndDo } from './askAndDo';
import { getText } from './getText';
import { countAdmins } from './groupRoles';
import type { SettingsPanel } from './SettingsPanel';

export function leaveGroup(panel: SettingsPanel): void {
  const isLastAdmin = panel.isAdministered && countAdmins(panel.group) === 1;
  if (!isLastAdmin) return void endWith(panel, 'leave');
  new Dialog({
    headline: getText('leave.headline'),
    content: getText('leave.descr.last-admin'),
    okButtonText: getText('leave.ok.last-admin'),
    okButtonClass: 'neutral',
  });
}

export function deleteGroup(panel: SettingsPanel): void {
  void endWith(panel, 'delete');
}

async function endWith(panel: SettingsPanel, action: 'leave' | 'delete'): Promise<void> {
  const { conversation, group } = panel;
  const link = group.links?.[action];
  if (!link) return;
  await askAndDo(action, async () => {
    conversation.stopPolling();
    try {
      await waitForAnswer(api.followLink(link));
    } catch (error) {
      // Somebody whose last try has lost its answer may have left already.
      if ((error as ApiError).type !== 'NotFoundException') {
        conversation.startPolling();
        throw error;
      }
    }
    panel.dropGroup();
  });
}
