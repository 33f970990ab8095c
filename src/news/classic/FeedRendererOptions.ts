/** What a feed shows, and how. Switches that are left out are off unless they say otherwise. */
export interface FeedRendererOptions {
  /** Receives the feed's element. */
  parent?: HTMLElement;
  /** "dashboard" shows channels with their newest posts, "posts" a row of posts, "postView" one post in full. */
  type?: 'dashboard' | 'posts' | 'postView';
  /** The row of posts comes as channels that carry their posts. */
  postsWithChannel?: boolean;
  /** Posts belong to the channel that brings them, whatever they say themselves. */
  forceParentChannel?: boolean;
  /** False leaves it to the owner to place the element. */
  autoInsertIntoDOM?: boolean;
  /** Always stands first in the feed. */
  firstFeedItem?: HTMLElement;
  /** A channel without posts ends the feed. */
  cancelOnEmptyChannel?: boolean;
  /** Channels begin with their name, unless this is false. */
  useChannelHeadlines?: boolean;
  /** Channels end with the way to their older posts. */
  useArchiveLink?: boolean;
  /** Channels and posts have classes that count them. */
  usePostCount?: boolean;
  /** The first post, in a dashboard that of each channel, has a large picture. */
  useFirstPostEnlarging?: boolean;
  useGeneralPostEnlarging?: boolean;
  /** Shows neither likes nor comments nor what readers can do, as in the public area. */
  noInteractions?: boolean;
  noAuthor?: boolean;
  /** Posts of picture channels stand in pairs. */
  allowSmallPicturePosts?: boolean;
  /** Cards name their channel. */
  perPostChannelLinks?: boolean;
  /** Draws a post anew when the cache says that it has changed. */
  listenForPostsChanges?: boolean;
  /** Draws everything at once, not one card in each frame. */
  useSynchronousRendering?: boolean;
  /** Shows posts as they are given and doesn't keep them. */
  preventPostCaching?: boolean;
  /** Cards don't name the collection that their post belongs to. */
  noCollectionInfo?: boolean;
}
