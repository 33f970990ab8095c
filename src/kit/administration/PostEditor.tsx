import { useLayoutEffect, useRef } from 'react';
import { queryClient } from '../../core/cache/queryClient';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { EditedPost } from '../../editor/toolbar/publicationChoices';
import { PostHost } from './PostHost';

/** One post with its texts and all of its settings, and the way back to the others. */
export function PostEditor({ post, close }: { post: EditedPost; close: () => void }) {
  const box = useRef<HTMLDivElement>(null);
  const host = useRef<PostHost>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the post that is edited stays the same.
  useLayoutEffect(() => {
    // Form and toolbar hold components, which React can't draw while it is still at work on this one.
    queueMicrotask(() => {
      const refresh = () => void queryClient.invalidateQueries({ queryKey: ['kit', 'posts'] });
      if (box.current) host.current = new PostHost(box.current, post, refresh);
    });
    return () => queueMicrotask(() => host.current?.dispose());
  }, []);
  const leave = () => {
    if (host.current?.hasChanged()) void navigationMgr.confirmChangeDiscard(close);
    else close();
  };
  return (
    <div className="kit-administration">
      <div className="actions">
        <button type="button" className="light" onClick={leave}>
          All posts
        </button>
        <button
          type="button"
          className="button"
          onClick={({ currentTarget }) => host.current?.saveChanges(currentTarget)}
        >
          Save
        </button>
      </div>
      <div ref={box} />
    </div>
  );
}
