/*
 * Offers switches for the chat and for tracking that save at once and are locked until the server
 * has answered. Both rest on useSavedSwitch, which holds the wanted value only while a save runs
 * and otherwise shows what authMgr says. The session speaks of opting out while the switches speak
 * of being on, so each value is negated when read and again when sent.
 */
import { useState } from 'react';
import { api } from '../core/api/api';
import { followLostChange } from '../core/api/followLostChange';
import type { ApiError } from '../core/errors/ApiError';
import { waitForAnswer } from '../core/requests/lostAnswer';
import { authMgr } from '../core/session/authMgr';
import { getGrowlAdapter } from '../core/slots/growlSlot';
import { useTranslate } from '../core/slots/i18nSlot';
import { ConfirmationModal } from '../toolkit/dialog/ConfirmationModal';
import { defaultOnError } from '../toolkit/ui/failures';
import { SwitchItem } from './SwitchItem';

/** A switch that waits for the server: it shows what its user wants until the answer, and then what the session says. */
function useSavedSwitch(isOn: boolean, save: (isOn: boolean) => Promise<unknown>) {
  // Null means that no save is running; false can't say so, because it is a choice of its own.
  // With a session value of true, a wanted false shows "off", and null shows "on".
  const [wanted, setWanted] = useState<boolean | null>(null);
  const change = async (next: boolean) => {
    setWanted(next);
    try {
      await save(next);
    } catch (error) {
      // The error ends here, so the promise of change does not reject because of a failed save,
      // and callers may ignore it. The switch stays locked until followLostChange is done, too.
      defaultOnError(error as ApiError);
      await followLostChange(error);
    }
    // Besides unlocking the switch, this causes the render in which the caller reads the session
    // again. It must come last, or the old value could show up in between.
    setWanted(null);
  };
  return { status: wanted ?? isOn, disabled: wanted !== null, change };
}

/** Lets the user leave the chat, after a question, and come back. */
export function ChatSwitch() {
  const translate = useTranslate();
  const [isAsking, setAsking] = useState(false);
  const { status, disabled, change } = useSavedSwitch(!authMgr.isChatOptOut(), async (isOn) => {
    await waitForAnswer(api.updateUserConfig({ chatOptOut: !isOn }));
    getGrowlAdapter().show(translate('settings.account.chat.update'), { type: 'success' });
  });
  // Closing the question and setting the wanted value happen in the same step, before anything is
  // awaited, so the switch stays off instead of jumping back on for a moment.
  const leave = () => {
    setAsking(false);
    void change(false);
  };
  // While the question is open the switch already shows "off", though nothing is sent yet;
  // cancelling brings back the real status.
  return (
    <>
      <SwitchItem
        text={translate('settings.account.chat.activate')}
        status={status && !isAsking}
        disabled={disabled}
        onToggle={(isOn) => (isOn ? change(true) : setAsking(true))}
      />
      <ConfirmationModal
        title={translate('settings.account.chat.deactivate.title')}
        description={translate('settings.account.chat.deactivate.text')}
        cancelButtonTitle={translate('settings.account.chat.deactivate.cancel')}
        confirmButtonTitle={translate('settings.account.chat.deactivate.disable')}
        isShown={isAsking}
        onClose={() => setAsking(false)}
        onSubmit={leave}
      />
    </>
  );
}

/** Lets the user forbid that the use of the app is tracked. */
export function TrackingSwitch() {
  const translate = useTranslate();
  const { status, disabled, change } = useSavedSwitch(!authMgr.hasPreventTracking(), async (isOn) => {
    await waitForAnswer(api.updateUserConfig({ preventTracking: !isOn }));
    getGrowlAdapter().show(translate('settings.account.tracking.update'), { type: 'success' });
    // This is part of the save, so the switch stays locked until this answer has come as well.
    await waitForAnswer(api.discover());
  });
  return (
    <>
      <SwitchItem
        text={translate('settings.account.tracking.activate')}
        status={status}
        disabled={disabled}
        onToggle={change}
      />
      <p className="description">{translate('settings.account.tracking.description')}</p>
    </>
  );
}
