import { appEnvironment } from '../environment/appEnvironment';
import { featureFlags } from '../environment/featureFlags';
import { ApiRequestBuilder } from '../requests/ApiRequestBuilder';
import { AppIdentity } from '../requests/AppIdentity';
import { vel } from '../root/vel';
import { setRequestBuilder } from '../slots/requestBuilderSlot';
import { parseURLParams } from '../util/common';
import { _applySessionInfo } from './applySession';
import { createRequestId, getCsrfToken, getSessionID } from './identity';
import { takeSignOnNote } from './signOnNote';
import { hasUser } from './user';

/** Reads the start address, restores the stored session and gives requests their identity. */
export function startSession(): void {
  vel.urlParameters = parseURLParams();
  if (vel.urlParameters.error !== undefined) {
    window.history.replaceState(window.history.state, '', window.location.pathname);
  }
  _applySessionInfo();
  // Who comes back from a sign-on goes on with that session, whoever has signed in in another window meanwhile. Any other
  // session in an address can be a trap, and the stored one wins.
  if (takeSignOnNote() && vel.urlParameters.sessionID) _applySessionInfo({});
  installRequestBuilder();
}

function installRequestBuilder(): void {
  const { corvaneApp, xCorvaneFeatures, xCorvaneAppVersion } = AppIdentity;
  setRequestBuilder(
    new ApiRequestBuilder({
      corvaneApp,
      xCorvaneFeatures,
      xCorvaneAppVersion,
      withCredentials: true,
      get baseUrl() {
        return appEnvironment.system.baseURL;
      },
      get requestId() {
        return createRequestId();
      },
      get sessionId() {
        return getSessionID();
      },
      get csrfToken() {
        return getCsrfToken();
      },
      get sessionHeader() {
        return featureFlags.has('session_header');
      },
      get publicAreaToken() {
        return hasUser() ? undefined : appEnvironment.publicAreaToken;
      },
    }),
  );
}
