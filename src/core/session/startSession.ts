import { appEnvironment } from '../environment/appEnvironment';
import { readErrorParameter } from '../errors/readErrorParameter';
import { zarn } from '../registry/zarn';
import { ApiRequestBuilder } from '../requests/ApiRequestBuilder';
import { AppIdentity } from '../requests/AppIdentity';
import { vel } from '../root/vel';
import { setRequestBuilder } from '../slots/requestBuilderSlot';
import { parseURLParams, wait } from '../util/common';
import { _applySessionInfo } from './applySession';
import { createRequestId, getCsrfToken, getSessionID } from './identity';
import { hasFlag } from './rights';
import { hasUser } from './user';

/** Reads the start address, restores the stored session and gives requests their identity. */
export function startSession(): void {
  vel.urlParameters = parseURLParams();
  if (vel.urlParameters.error !== undefined) {
    void showStartError(vel.urlParameters.error);
    window.history.replaceState(window.history.state, '', window.location.pathname);
  }
  _applySessionInfo();
  installRequestBuilder();
}

/** Shows the error that a sign-in at another address came back with. */
async function showStartError(text: string): Promise<void> {
  const error = readErrorParameter(text);
  if (!error) return;
  await wait(100);
  const Growl = await zarn.load('vel.ui.widget.Growl');
  new Growl(error);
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
        return hasFlag('session_header');
      },
      get publicAreaToken() {
        return hasUser() ? undefined : appEnvironment.publicAreaToken;
      },
    }),
  );
}
