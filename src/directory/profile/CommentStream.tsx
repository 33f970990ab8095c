/*
 * Shows a person's comments, through `UserComments` where the feature flag is on and otherwise
 * through a list that `fillCommentList` fills outside React. Clicks in either bubble up to one
 * handler, `openCommentLink`, which picks out the links inside comments and passes them to
 * `followLink`.
 */
import { type MouseEvent, useEffect, useRef } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { OnDemand } from '../../shell/routed/OnDemand';
import { followLink } from '../../toolkit/links/followLink';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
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
  // Renewed on each render, so that the effect, which runs only for a new id, starts from the
  // latest record. What `fillCommentList` returns serves as its cleanup.
  latest.current = user;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list follows changes of the person by itself.
  useEffect(() => fillCommentList(place.current as HTMLElement, latest.current), [user.id]);
  return <div ref={place} />;
}

function openCommentLink(event: MouseEvent): void {
  // The click may have met an element inside the link, so the search goes upwards; it gives null
  // outside of links in comments.
  const link = (event.target as Element).closest<HTMLAnchorElement>('.comment a');
  const isOthers = event.defaultPrevented || opensElsewhere(event);
  if (!link || isOthers || link.matches('.comment-like-count')) return;
  // Comes after the checks, so that clicks not handled here still reach the elements further out.
  event.stopPropagation();
  const beforeGoing = () => postReferrerStore.setPostReferrer(PostReferrer.PROFILE);
  followLink(event, link, {
    wayOut: 'as written',
    asks: false,
    beforeGoing,
    data: { forceOverlay: vel.mobile },
  });
}
