import { type MouseEvent, useEffect, useRef } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { OnDemand } from '../../shell/routed/OnDemand';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLink } from '../../toolkit/links/openLink';
import { fillCommentList } from './fillCommentList';

/** What somebody has commented, each with the way to its post. */
export function CommentStream({ user }: { user: User }) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the links inside are clicked.
    <div onClick={openCommentLink}>
      {featureFlags.has('ostrelan_client_pages_rework') ? (
        <OnDemand name="UserComments" props={{ user }} />
      ) : (
        <ClassicComments user={user} />
      )}
    </div>
  );
}

function ClassicComments({ user }: { user: User }) {
  const place = useRef<HTMLDivElement>(null);
  const latest = useRef(user);
  latest.current = user;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list follows changes of the person by itself.
  useEffect(() => fillCommentList(place.current as HTMLElement, latest.current), [user.id]);
  return <div ref={place} />;
}

function openCommentLink(event: MouseEvent): void {
  const link = (event.target as Element).closest('.comment a');
  const isOthers = event.defaultPrevented || opensElsewhere(event);
  if (!link || isOthers || link.matches('.comment-like-count')) return;
  event.stopPropagation();
  const path = parseInternalLink(link);
  if (path) {
    event.preventDefault();
    postReferrerStore.setPostReferrer(PostReferrer.PROFILE);
    navigationMgr.goTo(path, { forceOverlay: vel.mobile });
  } else openLink({ useDefault: vel.native !== 'ios' }, event.nativeEvent);
}
