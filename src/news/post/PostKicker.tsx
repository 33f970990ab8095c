import './postTexts.css';

/** The short line above a headline. */
export function PostKicker({ post }: { post: { kicker?: string } }) {
  return post.kicker ? <p className="news-feed-post-kicker">{post.kicker}</p> : null;
}
