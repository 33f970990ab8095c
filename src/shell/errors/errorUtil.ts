import { type CallContext, call } from '../../core/api/call';
import { Deferred } from '../../core/deferred/Deferred';
import type { ApiError } from '../../core/errors/ApiError';
import { parseUrl } from '../../core/links/parseUrl';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { isSignInPage } from '../../core/navigation/signInPages';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** What a handled call settles with: an answer, or a failure with the context of the call. */
export type Handled = Deferred<unknown, ApiError>;

/** Deals with one kind of failure that is a demand on the user. */
export interface ErrorHandler {
  type: string;
  identifier: number;
  handleError(error: ApiError, context: CallContext): Handled;
}

const isOnRoot = (name: string) => document.documentElement.classList.contains(name);

/** Whether the start-up has decided if somebody is signed in. */
export function isAppInitialized(): boolean {
  return isOnRoot('loggedin') || isOnRoot('loggedout');
}

/** Whether a signed-in user is past the login page. */
export function isInTheApp(): boolean {
  return !isSignInPage(navigationMgr.getPage()) && isOnRoot('loggedin');
}

/** Path and query of an address. */
export function getPathOf(address: string): string {
  const parts = parseUrl(address);
  return parts ? parts.path + (parts.query && `?${parts.query}`) : address;
}

/** Method and path of a call, such as "GET /auth/discover". */
export function getApiCall({ callParams }: CallContext): string {
  const { type = 'GET', apiPath = 'api/', apiMethodName, absoluteURL } = callParams;
  return `${type} ${absoluteURL ? getPathOf(apiMethodName) : `/${apiPath}${apiMethodName}`}`;
}

export function matchesApiCall(identity: string, context: CallContext): boolean {
  return getApiCall(context) === identity;
}

/** Leaves the failure to the caller. */
export function skipHandling(error: ApiError, context: CallContext): Handled {
  return new Deferred<unknown, ApiError>().reject(error, context);
}

/** Lets the call succeed with the error as its answer. */
export function continueWith(error: ApiError, context: CallContext): Handled {
  return new Deferred<unknown, ApiError>().resolve(error, context);
}

/** Leaves the administration for the client, which then asks the user; the call never settles. */
export function goToClient({ sessionID = '' }: ApiError): Handled {
  window.location.assign(`/?sessionID=${encodeURIComponent(sessionID)}`);
  return new Deferred<unknown, ApiError>();
}

/** Issues the call again once the user has answered, either way; a client that is still starting starts anew. */
export function blockAndResumeIfPossible(
  confirmation: PromiseLike<unknown>,
  { callParams, callOpts, signal }: CallContext,
): Handled {
  const result = new Deferred<unknown, ApiError>();
  const resume = () => {
    if (!isAppInitialized()) {
      vel.reload();
      return;
    }
    if (signal?.aborted) {
      result.reject({ type: 'req-abort-by-user' });
      return;
    }
    call(callParams.apiMethodName, callOpts, { ...callParams, isRepeated: true })
      .done((...answer) => result.resolve(...(answer as [unknown])))
      .fail((...errors) => result.reject(...errors));
  };
  confirmation.then(resume, resume);
  return result;
}

const util = {
  isAppInitialized,
  isInTheApp,
  getApiCall,
  matchesApiCall,
  skipHandling,
  blockAndResumeIfPossible,
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.errors.util': typeof util;
  }
}
zarn.setModule('corvane.errors.util', util);
