import type { LinkRecord, Links } from './link';
import type { MediaImage } from './media';
import type { PagedList } from './paging';
import type { UnreadMarker } from './unreadMarker';
import type { Group, User } from './user';

/** One piece of a message: a text, a picture, a video or another file. */
export interface MessagePart {
  mimeType: string;
  body?: string;
  attachment?: {
    name?: string;
    resourceInfo?: { url: string; width?: number; height?: number; format?: string; bytes?: number };
    preview?: { url: string };
  };
}

/** One message of a conversation. */
export interface Message {
  id?: string;
  created: string;
  senderID?: string;
  /** Missing when the author's account is gone. */
  sender?: User;
  isRead?: boolean;
  parts: MessagePart[];
}

/** Messages of a conversation; `prev` leads to older ones. */
export interface MessagePage {
  data: Message[];
  links?: { prev?: LinkRecord };
}

/** Somebody who takes part in a conversation; groups take part as a whole. */
export type Participant = User | Group;

/** A chat between two people or in a group. */
export interface Conversation {
  id: string;
  entityType?: 'conversation';
  type: 'direct' | 'group';
  installationID: string;
  participantIDs?: string[];
  participants?: Partial<Pick<PagedList<Participant>, 'data' | 'total'>>;
  adminIDs?: string[];
  /** What an administrator gave the group; `update` is present for administrators. */
  settings?: { title?: string; image?: MediaImage | null; links?: { update?: LinkRecord } };
  /** What everybody sees. */
  meta?: { title?: string; image?: MediaImage | null };
  status?: { muted?: boolean; archived?: boolean; links?: Links };
  messages?: MessagePage;
  lastMessage?: Message;
  unreadMessagesCount?: number;
  unreadMarker?: UnreadMarker;
  etag?: string;
  created: string;
  updated?: string;
  changed?: string;
  links?: Links;
  /** Set on a conversation that begins with its first message and is not stored yet. */
  isTemporary?: boolean;
  /** The id that a stored conversation had before its first message. */
  temporaryID?: string;
}
