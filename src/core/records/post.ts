import type { Installation } from './installation';
import type { Links } from './link';
import type { LocalizedMap } from './localized';
import type { ImageVariant, MediaImage } from './media';
import type { PagedList } from './paging';
import type { User } from './user';

export interface Likes {
  total: number;
  isLiked: boolean;
}

export interface Acknowledgements {
  total: number;
  isAcknowledged: boolean;
}

/** Number of comments, and what the reader may do with them ("CREATE" allows writing). */
export interface CommentSummary {
  total: number;
  rights?: string[];
}

/** The kinds of post, as addresses name them. */
export type PostKind = 'post' | 'article' | 'update' | 'picture' | 'collection';

/** The kinds of post that a channel holds. */
export const ContentKind = { Articles: 'articles', Updates: 'updates', Pictures: 'pictures' } as const;
export type ChannelContentType = (typeof ContentKind)[keyof typeof ContentKind];

/** A video at a file's address or on a video platform. */
export interface VideoRecord {
  url: string;
  publicId?: string;
  title?: string;
  width?: number;
  height?: number;
  duration?: number;
  size?: number;
  format?: string;
  thumbnail?: ImageVariant;
}

/** Texts and media of a post in one language. */
export interface PostContent {
  title?: string;
  feedTitle?: string;
  kicker?: string;
  subtitle?: string;
  teaser?: string;
  feedTeaser?: string;
  content?: string;
  image?: MediaImage | null;
  feedImage?: MediaImage | null;
  imageCaption?: string;
  video?: VideoRecord | null;
  /** Set on a variant that a machine translated. */
  translated?: boolean;
}

export interface PostSource {
  type?: string;
  name?: string;
  url?: string;
  externalLink?: string;
  collection?: {
    childrenIDs?: string[];
    children?: { data: Post[] };
    parent?: Post;
    parentID?: string;
    conditions?: string[];
  };
}

type PostFeature = 'commenting' | 'liking' | 'acknowledging' | 'sharing' | 'highlighting';

/** A channel of the news; feeds grouped by channel carry its posts as `articles`. */
export interface Channel extends Installation, ChannelSwitches {
  externalID?: string;
  contentType?: ChannelContentType;
  displayAuthor?: boolean;
  articles?: Partial<PagedList<Post>>;
  notificationChannelsAllowed?: string[];
  notificationChannelsDefault?: string[];
  visibleInPublicArea?: boolean;
}

/** What a channel permits, and what is switched on in its new posts. */
export type ChannelSwitches = {
  [Feature in PostFeature as `${Feature}Allowed` | `${Feature}EnabledDefault`]?: boolean;
};

/** One message of a news channel. */
export interface Post {
  id: string;
  entityType?: 'post';
  externalID?: string;
  channel?: Channel;
  channelID?: string;
  contents?: LocalizedMap<PostContent>;
  author?: User;
  authorID?: string;
  source?: PostSource;
  published?: string | null;
  updated?: string;
  unpublished?: string | null;
  notificationChannels?: string[];
  likes?: Likes;
  comments?: CommentSummary;
  acknowledgements?: Acknowledgements;
  likingAllowed?: boolean;
  likingEnabled?: boolean;
  commentingAllowed?: boolean;
  commentingEnabled?: boolean;
  acknowledgingAllowed?: boolean;
  acknowledgingEnabled?: boolean;
  sharingAllowed?: boolean;
  sharingEnabled?: boolean;
  highlightingAllowed?: boolean;
  highlighted?: boolean;
  sharingURLs?: { default?: string };
  rights?: string[];
  original?: { id: string; externalID?: string; channel?: Channel };
  /** Its texts are still to be loaded; lists leave those of articles out. */
  short?: boolean;
  deleted?: boolean;
  links?: Links;
}

/** What an editor saves; fields that are not given stay as they are. */
export interface PostInput {
  contents?: { [locale: string]: PostContent | null };
  /** True publishes now, a date then; false and null withdraw the post. */
  published?: boolean | string | null;
  unpublished?: string | null;
  highlighted?: boolean;
  source?: PostSource | null;
  commentingEnabled?: boolean;
  likingEnabled?: boolean;
  acknowledgingEnabled?: boolean;
  sharingEnabled?: boolean;
  /** "push" and "email", as a list or joined by commas. */
  notificationChannels?: string[] | string | null;
  /** JSON text or record of the addresses that are shared in the post's place. */
  sharingURLs?: string | { default?: string } | null;
  channelID?: string;
}

/** A channel, or a folder of channels, that the user can subscribe to. */
export interface ChannelStructureItem {
  installationID?: string;
  type?: 'folder' | 'channel';
  localization: LocalizedMap<{ title: string }>;
  rights?: string[];
  children?: ChannelStructureItem[];
}

/** How large a post's picture is in a list. */
export const TeaserSize = { Small: 'small', Big: 'big', BigFirst: 'big-first' } as const;
export type TeaserSize = (typeof TeaserSize)[keyof typeof TeaserSize];
