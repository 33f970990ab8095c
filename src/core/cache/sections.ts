import type { PageObject } from '../navigation/PageObject';
import type { Conversation } from '../records/conversation';
import type { Channel, Post } from '../records/post';
import type { Group, User } from '../records/user';

/** Everything that is cached, by section. */
export const sections = {
  users: new Map<string, User>(),
  groups: new Map<string, Group>(),
  /** A post stands under its id and under its external id. */
  posts: new Map<string, Post>(),
  /** Pages by page id, hyphen and menu item id. */
  views: new Map<string, PageObject>(),
  channelLists: new Map<string, Channel[]>(),
  channels: new Map<string, Omit<Channel, 'articles'>>(),
  /** The conversations of each chat installation by their ids, in the order of their first saving. */
  conversations: new Map<string, Map<string, Conversation>>(),
  /** Addresses that have been asked for. */
  images: new Set<string>(),
};

/** Empties one section. */
export function cleanCache(section?: keyof typeof sections | null): void {
  if (section) sections[section].clear();
}
