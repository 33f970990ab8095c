import { featureFlags } from '../../core/environment/featureFlags';
import { startAddress } from '../../core/environment/startAddress';

/** Whether the client runs inside a workspace-chat application, which opens the provider in a popup of its own. */
export function opensHostPopup(): boolean {
  return startAddress.openSSOFlowInTeamsPopup;
}

/** Whether the provider opens in a window of its own, because it may refuse to be embedded. */
export function opensPopup(): boolean {
  if (startAddress.openSSOFlowInPopup) return true;
  return Boolean(startAddress.embedMode) && featureFlags.has('start_embedded_sso_flow_in_popup');
}

/** The start parameter that keeps the client embedded, or an empty text. */
export function getEmbedParameter(): string {
  const { embedMode } = startAddress;
  return embedMode ? `embedMode=${encodeURIComponent(embedMode)}` : '';
}
