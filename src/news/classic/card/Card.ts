import type { Post, PostContent } from '../../../core/records/post';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { getPostType, type PostType } from '../../post/getPostLink';
import { PostEntity } from '../../post/PostEntity';
import { PostModel } from '../../post/PostModel';
import type { FeedRendererOptions } from '../FeedRendererOptions';

/** A post and how its card shows it. */
export interface Card {
  post: PostModel;
  /** The post's texts in the reader's language, as they are stored. */
  texts: PostContent;
  type: PostType;
  /** The post is shown in full. */
  isDetail: boolean;
  /** It has a large picture. */
  isLarge: boolean;
  /** Each part opens the post. On phones the whole card does. */
  hasLinks: boolean;
  options: FeedRendererOptions;
}

/** Describes the card of a post at its place in the feed. */
export function describeCard(record: Post, place: number, options: FeedRendererOptions): Card {
  const isDetail = options.type === 'postView';
  return {
    post: new (isDetail ? PostEntity : PostModel)(record),
    texts: i18n.getContent(record.contents) ?? {},
    type: getPostType(record),
    isDetail,
    isLarge: Boolean(options.useGeneralPostEnlarging || (options.useFirstPostEnlarging && place === 0)),
    hasLinks: !isDetail && !vel.mobile,
    options,
  };
}
