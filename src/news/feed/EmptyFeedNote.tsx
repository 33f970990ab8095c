/*
 * Draws a card with a translated text that can hold links to the reader's subscriptions. The text
 * is put together on each drawing and sanitized, since it goes in as HTML. Links in such a text
 * have no React handlers of their own, so the card hears their clicks and opens the matching
 * manager.
 */
import type { MouseEvent } from 'react';
import { sanitize } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { showManager } from '../../navigation/menu/followMenuClick';
import { FeedCardFrame } from '../post/FeedCardFrame';
import './emptyFeedNote.css';

/** Where readers choose what they get. Phones follow the links of the text. */
const managers = {
  'a.channel-subscriptions': 'vel.ui.channelManager',
  'a.group-subscriptions': 'vel.ui.groupManager',
};

function getText(): string {
  const say = (part = '') => i18n.get(`feed.blank-slate${part}`);
  const hasUser = Boolean(authMgr.getUser());
  // Both parts need a user. One part alone comes without the separator; with none the hint is
  // empty and only the basic text stays.
  const choices = [
    hasUser && authMgr.hasGroups() && say('.subscriptions.groups'),
    hasUser && featureFlags.has('preview_channel_subscriptions') && say('.subscriptions.channels'),
  ].filter(Boolean);
  const hint = choices.join(say('.subscriptions.separator'));
  return hint ? `${say()} ${i18n.get('feed.blank-slate.subscriptions', [hint])}` : say();
}

function openManager(event: MouseEvent): void {
  const link = event.target as Element;
  const manager = Object.entries(managers).find(([selector]) => link.matches(selector))?.[1];
  // Clicks elsewhere in the card, and all clicks on phones, keep their default, so there the link
  // is simply followed.
  if (!manager || vel.mobile) return;
  event.preventDefault();
  showManager(manager);
}

/** Stands in the news while they have no posts, as on a company's first day. */
export function EmptyFeedNote() {
  const text = { dangerouslySetInnerHTML: { __html: sanitize(getText()) } };
  return (
    <FeedCardFrame className="empty-feed-note" onClick={openManager}>
      <p className="blank-slate" {...text} />
    </FeedCardFrame>
  );
}
