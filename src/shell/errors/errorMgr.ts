import type { CallContext } from '../../core/api/call';
import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import type { ApiError } from '../../core/errors/ApiError';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { applyTheming } from '../../toolkit/theme/applyTheming';
import { blockAndResumeIfPossible, type Handled, skipHandling } from './errorUtil';
import { InputRequiredExceptionHandler } from './InputRequiredExceptionHandler';
import { LegalNotificationNotConfirmedExceptionHandler } from './LegalNotificationNotConfirmedExceptionHandler';
import { offerSignIn } from './offerSignIn';
import { PasswordRequiredExceptionHandler } from './PasswordRequiredExceptionHandler';

const handlers = [
  InputRequiredExceptionHandler,
  LegalNotificationNotConfirmedExceptionHandler,
  PasswordRequiredExceptionHandler,
];

/** For failures that don't stem from a call. */
const noCall: CallContext = { callParams: { apiMethodName: '' } };

/** Every failed call comes here first: some failures are no errors for the caller but demands on the user. */
export const errorMgr = {
  /** Deals with the failure, or leaves it to the caller. */
  handleError(error: ApiError, context: CallContext = noCall): Handled {
    if (error.csrfToken) authMgr.setCsrfToken(error.csrfToken);
    if (error.type === 'NotLoggedInException') {
      if (authMgr.followSignIn() && !context.callParams.isRepeated)
        return blockAndResumeIfPossible(Promise.resolve(), context);
      error.isAsked = offerSignIn();
    }
    const handler =
      handlers.find(({ type }) => type === error.type) ??
      handlers.find(({ identifier }) => identifier === error.identifier);
    if (!handler) return skipHandling(error, context);
    prepare();
    return handler.handleError(error, context);
  },
};

/** Makes a client that is still starting fit to ask the user something. */
function prepare(): void {
  hideStartupSpinner();
  const branch = authMgr.getBranch() ? null : authMgr.getBranch(true);
  if (branch) void applyTheming(branch, true);
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.errorMgr': typeof errorMgr;
  }
}
zarn.setModule('corvane.errorMgr', errorMgr);
