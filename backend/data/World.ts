import type { Branch } from '../../src/core/records/branch';
import type { MessagePart } from '../../src/core/records/conversation';
import type { Installation } from '../../src/core/records/installation';
import type { LocalizedMap } from '../../src/core/records/localized';
import type { MediaImage } from '../../src/core/records/media';
import type { FeedType, MenuNode } from '../../src/core/records/menu';
import type { ChannelContentType, Post, PostContent, PostSource } from '../../src/core/records/post';
import type { UserConfig } from '../../src/core/records/user';

/** A contributor writes posts of their own; an author also changes pages and all posts, but doesn't look after groups. */
export type Role = 'reader' | 'contributor' | 'author' | 'editor' | 'administrator';

/** A colleague, as stored; only those with a password can sign in. */
export interface Person {
  id: string;
  login: string;
  firstName: string;
  lastName: string;
  email: string;
  /** The address for colleagues, if it is another one. */
  publicEmail?: string;
  phone: string;
  position: string;
  department: string;
  location: string;
  /** What stands in the profile fields that only this company has. */
  furtherFields?: Record<string, string>;
  joined: string;
  role: Role;
  config: UserConfig;
  groupIDs: string[];
  /** News channels that the person doesn't want to read. */
  leftChannelIDs?: string[];
  avatar?: MediaImage | null;
  passwordHash?: string;
  /** Was invited and has not signed in yet. */
  isPending?: boolean;
  /** Has left the company. */
  isDeactivated?: boolean;
}

export interface StoredChannel {
  id: string;
  title: LocalizedMap<{ title: string; description?: string }>;
  contentType: ChannelContentType;
  /** Readers confirm that they have taken note of this channel's posts. */
  acknowledging?: boolean;
  /** Nobody reacts to its posts, and nobody is notified of them. */
  isQuiet?: boolean;
}

/** A part of the company's content that some people look after. */
export interface StoredSpace {
  id: string;
  name: string;
  /** People and groups of people; the company's id stands for everybody. */
  accessorIDs: string[];
  installationIDs: Set<string>;
}

/** A menu entry that gathers channels in one feed. */
export interface NewsPage {
  id: string;
  title: LocalizedMap<{ title: string; shortTitle?: string }>;
  icon: string;
  channelIDs: string[];
  feedTypes: FeedType[];
}

/** What the author of a post has decided; the channel decides on the rest. */
export interface PostSettings
  extends Pick<Post, 'commentingEnabled' | 'likingEnabled' | 'acknowledgingEnabled' | 'sharingEnabled'> {
  /** What readers share in place of the post's own address. */
  sharedLink?: string;
}

export interface StoredPost {
  id: string;
  channelID: string;
  authorID: string;
  contents: LocalizedMap<PostContent>;
  published: string;
  updated: string;
  highlighted: boolean;
  settings?: PostSettings;
  /** When a draft appears on its own, and when a post disappears. */
  publishAt?: string;
  unpublishAt?: string;
  /** How readers are notified of it, if somebody has decided that. */
  notificationChannels?: string[];
  /** When they were notified of it once more. */
  notifiedAt?: string;
  likedBy: Set<string>;
  acknowledgedBy: Set<string>;
  /** Where a post comes from that nobody at the company wrote. */
  source?: PostSource;
  externalID?: string;
  /** What a machine makes of the texts in another language. */
  translation?: LocalizedMap<PostContent>;
  /** The posts that a collection ties together, each with the condition under which it belongs to it. */
  gathers?: { postID: string; condition?: string }[];
}

export interface StoredComment {
  id: string;
  /** The post, also for a reply. */
  postID: string;
  /** The comment that a reply answers. */
  parentID?: string;
  authorID: string;
  text: string;
  image: MediaImage | null;
  created: string;
  hidden: boolean;
  likedBy: Set<string>;
}

export interface StoredMessage {
  id: string;
  senderID: string;
  created: string;
  parts: MessagePart[];
}

export interface StoredConversation {
  id: string;
  /** The chat that it belongs to. */
  installationID: string;
  type: 'direct' | 'group';
  /** People and groups of people, in the order in which they came. */
  participantIDs: string[];
  adminIDs: Set<string>;
  title?: string;
  image?: MediaImage | null;
  created: string;
  /** The oldest first. */
  messages: StoredMessage[];
  /** Reader → time of the newest message that they have read. */
  readUntil: Map<string, string>;
  mutedBy: Set<string>;
  archivedBy: Set<string>;
}

/** Everything the backend remembers; it lasts until the process ends. */
export interface World {
  /** When the demonstration began. */
  begun: string;
  branch: Branch;
  /** The code that stands in every message and on every note of the company. */
  code: string;
  people: Map<string, Person>;
  channels: Map<string, StoredChannel>;
  newsPages: NewsPage[];
  spaces: Map<string, StoredSpace>;
  pages: Map<string, Installation>;
  /** Menu entries beside the news pages. */
  menu: MenuNode[];
  /** The newest first. */
  posts: Map<string, StoredPost>;
  /** Posts that aren't published; only those who may edit them see them. */
  drafts: Map<string, StoredPost>;
  /** Deleted posts and comments, for 30 days. */
  trash: Map<string, (StoredPost | StoredComment) & { deleted: string }>;
  /** The oldest first. */
  comments: Map<string, StoredComment>;
  conversations: Map<string, StoredConversation>;
  /** Reader → bookmarked posts, the newest bookmark last. */
  bookmarks: Map<string, Set<string>>;
  /** "Reader channel" → publication of the newest post when the reader last read the channel; "everybody" at first. */
  readUntil: Map<string, string>;
  /** "Reader notification" → when the reader last marked it, and as what. */
  notificationMarks: Map<string, { updated: string; readAt?: string }>;
  /** Reader → creation of the newest notification when the reader last looked; "everybody" at first. */
  notificationsSeen: Map<string, string>;
  /** "Person post" or "person comment" → when the person came to like it. */
  likeTimes: Map<string, string>;
  /** "Person post" → when the person took note of it. */
  noteTimes: Map<string, string>;
  /** Post → its readers, once for each visit, and how often it was shared. */
  reach: Map<string, { visits: string[]; shares: number }>;
  /** Who has opened which post of a journey, once for each visit. */
  journeyVisits: { readerID: string; postID: string }[];
  uploads: Map<string, Upload>;
  /** Pieces of the videos that are being uploaded. */
  videoUploads: Map<string, Buffer[]>;
}

export interface Upload {
  name: string;
  mimeType: string;
  bytes: Buffer;
}
