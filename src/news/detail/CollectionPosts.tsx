import { useEffect, useState } from 'react';
import type { Post } from '../../core/records/post';
import { getCollectionPosts } from '../classic/collection/getCollectionPosts';
import { FeedPostItem } from '../feed/FeedPostItem';
import { PostEntity } from '../post/PostEntity';

/** The posts that a collection ties together, as far as they are for this reader; nothing below other posts. */
export function CollectionPosts({ collection }: { collection: Post }) {
  const [posts, setPosts] = useState<Post[]>([]);
  // Finding them puts those that came with the collection into the shared store.
  useEffect(() => {
    const isCollection = collection.source?.collection?.childrenIDs;
    setPosts(isCollection ? getCollectionPosts(collection, new PostEntity(collection).content).posts : []);
  }, [collection]);
  return posts.map((post, idx) => <FeedPostItem key={post.id} data={post} idx={idx} />);
}
