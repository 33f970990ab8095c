import { Deferred } from '../../core/deferred/Deferred';
import type { ApiError } from '../../core/errors/ApiError';
import { restartHere } from '../../core/navigation/renewClient';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import {
  continueWith,
  type ErrorHandler,
  getApiCall,
  goToClient,
  isAppInitialized,
  isInTheApp,
  skipHandling,
} from './errorUtil';

/** While the client restarts, calls that are refused show no message. */
let isRestarting = false;

/** The user must choose a new password: the client starts again with the page that asks for it. */
export const PasswordRequiredExceptionHandler: ErrorHandler = {
  type: 'PasswordRequiredException',
  identifier: 403042,

  handleError(error, context) {
    const apiCall = getApiCall(context);
    if (['POST /api/recoveries', 'POST /api/sessions', 'POST /tracking/event'].includes(apiCall)) {
      return skipHandling(error, context);
    }
    if (authMgr.isPrivilegedArea()) return goToClient(error);
    if (isInTheApp()) {
      // After the restart the page for the new password is open. Calls that still fail must not restart the client again.
      if (!isRestarting && storageMgr.getItem('enforce-change-password')) return skipHandling(error, context);
      if (!isRestarting) restart();
      return new Deferred<unknown, ApiError>();
    }
    if (apiCall !== 'GET /auth/discover' || isAppInitialized()) return skipHandling(error, context);
    storageMgr.setItem('enforce-change-password', true);
    return continueWith(error, context);
  },
};

function restart(): void {
  isRestarting = true;
  storageMgr.setItem('enforce-change-password', true);
  // What people are writing is there again afterwards, also what has just been refused.
  restartHere();
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.errors.PasswordRequiredExceptionHandler': ErrorHandler;
  }
}
zarn.setModule('corvane.errors.PasswordRequiredExceptionHandler', PasswordRequiredExceptionHandler);
