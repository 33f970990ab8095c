import type { MouseEvent } from 'react';
import { a11yUtil } from '../../../core/a11y/a11yUtil';
import { showInOrder } from '../../../core/dom/htmlText';
import { sanitizeFlat } from '../../../core/dom/sanitize';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import { vel } from '../../../core/root/vel';
import { authMgr } from '../../../core/session/authMgr';
import { opensElsewhere } from '../../../toolkit/links/opensElsewhere';
import { name } from '../../../toolkit/names/names';
import './userMention.css';

interface UserMentionProps {
  userId: string;
  /** How the writer called the colleague. */
  label: string;
}

/** The name of a mentioned colleague, which leads to the profile; readers see at once where they are meant. */
export function UserMention({ userId, label }: UserMentionProps) {
  const user = authMgr.getUser();
  const isSelf = user?.id === userId;
  const text = isSelf ? `@${name(user)}` : showInOrder(sanitizeFlat(label)).trim();
  // Visitors see no profiles.
  if (vel.isPublic) return <span className="user-mention">{text}</span>;
  const address = `/profile/${encodeURIComponent(userId)}`;
  const follow = (event: MouseEvent) => {
    event.stopPropagation();
    if (a11yUtil.cancelEventIfPrevented(event) || opensElsewhere(event)) return;
    event.preventDefault();
    navigationMgr.goTo(address);
  };
  return (
    <a
      href={address}
      className={`user-mention clickable internal-link ${isSelf ? 'user-mention-self' : ''}`}
      onClick={follow}
    >
      {text}
    </a>
  );
}
