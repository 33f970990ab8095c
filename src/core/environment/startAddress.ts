import { getQueryParam } from '../util/queryParams';

const isOn = (name: string) => getQueryParam(name) === 'true';

/** The name becomes part of a class; what can't be one names no host. */
function readEmbedMode(): string | false {
  const name = getQueryParam('embedMode') ?? '';
  return /^[\w-]+$/.test(name) && name;
}

/** What the address that the page was opened with says about its surroundings. */
export const startAddress = {
  /** Name of the host that embeds the client ("sharepoint" …), false when it stands alone. */
  embedMode: readEmbedMode(),
  /** This window is the sign-in popup that an embedded client opened. */
  SSOFlowInPopup: isOn('SSOFlowInPopup'),
  /** This window is the sign-in popup of a workspace-chat host. */
  SSOFlowInTeamsPopup: isOn('SSOFlowInTeamsPopup'),
  /** Single sign-on starts in a popup window. */
  openSSOFlowInPopup: isOn('openSSOFlowInPopup'),
  /** Single sign-on starts in the popup of a workspace-chat host. */
  openSSOFlowInTeamsPopup: isOn('openSSOFlowInTeamsPopup'),
};
