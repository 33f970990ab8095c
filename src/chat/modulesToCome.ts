import type { Conversation } from '../core/records/conversation';

/** The settings of a group, which lie over its conversation. */
interface GroupSettings {
  _isDisposed: boolean;
  show(options: GroupSettingsOptions): unknown;
  refresh(options: GroupSettingsOptions): unknown;
  dispose(): void;
}

interface GroupSettingsOptions {
  parent: HTMLElement;
  data: Conversation;
  inbox?: object;
  conversation: object;
  onUpdate: () => void;
  adminMode: boolean;
}

/**
 * Modules that the chat uses and that nobody has built yet. Whoever builds one declares its type in the module's own
 * file and takes the line out here.
 */
declare module '../core/registry/modules' {
  interface RegistryModules {
    ProfilePage: { enableToolbarManaging(): void; disableToolbarManaging(): void };
    'vel.ui.widget.chatcomponents.GroupSettings': new () => GroupSettings;
  }
}
