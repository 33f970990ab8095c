import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getEmbedParameter, opensHostPopup, opensPopup } from './ssoModes';

/** An identity provider as its sign-on button needs it. */
export interface SSOFormConfig {
  /** What the button calls the provider. */
  name?: string;
  /** Where the sign-on starts; without it the address follows from type and id. */
  baseURL?: string;
  type?: string;
  id?: string;
  /** The provider may ask for name and password in a dialog of the phone app's tab. */
  basicAuth?: boolean;
}

/** The address with parameters added to its query; missing values are left out. */
function addParameters(address: string, parameters: Record<string, string | undefined>): string {
  const query = Object.entries(parameters)
    .flatMap(([name, value]) => (value === undefined ? [] : [`${name}=${encodeURIComponent(value)}`]))
    .join('&');
  return `${address}${address.includes('?') ? '&' : '?'}${query}`;
}

/** Where the client goes on after the sign-on: in a browser the start of its area. */
function getReturnBase(): string {
  if (vel.native) return appEnvironment.nativeSSOReturnURL;
  const area = authMgr.isControlPanel() ? '/control' : '/admin';
  return window.location.origin + (authMgr.isPrivilegedArea() ? area : '') + (vel.simulated ?? '');
}

function getReturnAddress(): string {
  const query = [
    getEmbedParameter(),
    opensPopup() && 'SSOFlowInPopup=true',
    opensHostPopup() && 'SSOFlowInTeamsPopup=true',
  ].filter(Boolean);
  return getReturnBase() + (query.length ? `?${query.join('&')}` : '');
}

/** The address at the server where the sign-on with the provider starts. */
export function createSSOLink({ baseURL, type = '', id = '' }: SSOFormConfig): string {
  const { system, branchSlug } = appEnvironment;
  const start = baseURL || `${system.baseURL}/auth/${type.toLowerCase()}/${encodeURIComponent(id)}`;
  return addParameters(start, {
    deployedSlug: branchSlug,
    returnURL: getReturnAddress(),
    clientVersion: vel.version,
    osVersion: vel.os_version,
    platform: vel.platform,
  });
}
