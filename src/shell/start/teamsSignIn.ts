import { appEnvironment } from '../../core/environment/appEnvironment';
import { getWorkspaceChat } from '../../core/host/workspaceChat';
import { vel } from '../../core/root/vel';

function parseAddress(text: string): URL | undefined {
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
}

/** Sends the window on to the sign-in address that its opener asked for; false when that is none of the backend's. */
export function initialSSOInTeamsRedirect(): boolean {
  const backend = new URL(`${appEnvironment.system.baseURL}/`);
  const target = parseAddress(vel.urlParameters.SSOUrl ?? '');
  if (target?.origin !== backend.origin || !target.pathname.startsWith(backend.pathname)) return false;
  window.location.assign(target);
  return true;
}

/** Reports a finished sign-in to the chat host that opened this window for it. */
export async function notifySuccessInTeamsSSOFlow(): Promise<void> {
  const { sessionID } = vel.urlParameters;
  const host = await getWorkspaceChat();
  host.notifySuccess(JSON.stringify({ sessionID }));
}
