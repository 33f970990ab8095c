import { appEnvironment } from '../environment/appEnvironment';

/** What the workspace-chat application offers to a client that runs inside it. */
export interface WorkspaceChat {
  initialize(): Promise<void>;
  /** Opens a sign-in popup and answers with the text that its page hands to `notifySuccess`. */
  authenticate(popup: { url: string; width: number; height: number }): Promise<string>;
  /** Ends the sign-in popup; the opener gets the text. */
  notifySuccess(result: string): void;
}

declare global {
  interface Window {
    /** Put there by the host's own script. */
    workspaceChat?: WorkspaceChat;
  }
}

let host: Promise<WorkspaceChat> | undefined;

async function connect(): Promise<WorkspaceChat> {
  const address = appEnvironment.system.webURLs['workspace-chat'];
  if (!window.workspaceChat && address) await import(/* @vite-ignore */ address);
  if (!window.workspaceChat) throw new Error('The workspace-chat application does not answer');
  await window.workspaceChat.initialize();
  return window.workspaceChat;
}

/** The workspace-chat application around this window, once it is ready; after a failure the next call tries anew. */
export function getWorkspaceChat(): Promise<WorkspaceChat> {
  host ??= connect().catch((error) => {
    host = undefined;
    throw error;
  });
  return host;
}
