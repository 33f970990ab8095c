import type { LocalizedMap } from './localized';

/** A channel, or a folder of channels, that the user can subscribe to. */
export interface ChannelStructureItem {
  installationID?: string;
  type?: 'folder' | 'channel';
  localization: LocalizedMap<{ title: string }>;
  rights?: string[];
  children?: ChannelStructureItem[];
}
