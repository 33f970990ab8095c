import { useState } from 'react';
import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { Loader } from '../../toolkit/loader/Loader';
import { deleteGroup, leaveGroup } from './endGroup';
import { getText } from './getText';
import { getRowClass, type SettingsPanel } from './SettingsPanel';

/** A row and its counterpart are one, so that the keyboard stays on it. */
const statusActions = { unmute: 'mute', mute: 'mute', archive: 'archive', unarchive: 'archive' };

/** What the viewer can do with the whole group: silence it, put it away, leave or delete it, as the server offers. */
export function GroupActions({ panel }: { panel: SettingsPanel }) {
  const [running, setRunning] = useState<string>();
  const { group, isAdministered } = panel;
  const changeStatus = async (action: string) => {
    setRunning(action);
    await setStatus(panel, action);
    setRunning(undefined);
  };
  const rows = [
    ...Object.entries(statusActions)
      .filter(([action]) => linkStore.hasAction(group.status, action))
      .map(([id, key]) => ({ id, key, text: `status.${id}`, run: () => void changeStatus(id) })),
    ...(group.links?.leave
      ? [{ id: 'leave', key: 'leave', text: 'leave', run: () => leaveGroup(panel) }]
      : []),
    ...(group.links?.delete && isAdministered
      ? [{ id: 'delete', key: 'delete', text: 'delete', run: () => deleteGroup(panel) }]
      : []),
  ];
  return (
    <div className="settings-list group-actions">
      {rows.map(({ id, key, text, run }, index) => (
        <button
          key={key}
          type="button"
          className={getRowClass(`item clickable ${id}${running ? ' disabled' : ''}`, index, rows.length)}
          aria-disabled={Boolean(running)}
          onClick={() => running || run()}
        >
          {getText(text)}
          {running === id && <Loader />}
        </button>
      ))}
    </div>
  );
}

async function setStatus(panel: SettingsPanel, action: string): Promise<void> {
  const { conversation, group } = panel;
  // An answer from before would undo the change on the screen.
  conversation.stopPolling();
  try {
    await waitForAnswer(linkStore.performActionPromise(group.status, action));
    // The inbox hears of it from the conversation, and closes what has moved to its other list.
    await conversation.refresh(true);
    if (!panel._isDisposed) await conversation.openGroupSettings();
  } catch (error) {
    await panel.fail(error as ApiError);
  }
  conversation.startPolling();
}
