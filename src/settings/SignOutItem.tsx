/*
 * Renders the button that ends the session through `api.logout`, disabled and with a loader while
 * the request runs. Only a failure enables it again.
 */
import { useState } from 'react';
import { api } from '../core/api/api';
import { vel } from '../core/root/vel';
import { useTranslate } from '../core/slots/i18nSlot';
import { Loader } from '../toolkit/loader/Loader';
import { defaultOnError } from '../toolkit/ui/failures';

/** The entry that signs the user out. */
export function SignOutItem() {
  const translate = useTranslate();
  const [isLeaving, setLeaving] = useState(false);

  const leave = () => {
    // This comes before `setLeaving`, so in public mode the error appears and the button stays
    // usable.
    if (vel.publicMode) return defaultOnError({ type: 'callNotAllowedInSimulatedMode' });
    setLeaving(true);
    api.logout('settings: normal logout').fail((error) => {
      setLeaving(false);
      defaultOnError(error);
    });
  };

  return (
    <button type="button" className="item action-logout" disabled={isLeaving} onClick={leave}>
      {translate('settings.account.logout')}
      {isLeaving && <Loader />}
    </button>
  );
}
