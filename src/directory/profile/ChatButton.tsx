import type { MouseEvent } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { User } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { name } from '../../toolkit/names/names';

/** Leads to the conversation with somebody who can be written to. */
export function ChatButton({ user }: { user: User }) {
  const translate = useTranslate();
  const { links, status, chatOptOut } = user;
  const href = links?.conversation?.href;
  if (!href || status !== 'activated' || chatOptOut || !authMgr.hasPlugin('chat')) return null;
  const open = ({ currentTarget }: MouseEvent) => {
    // The chat is no step further from here: the profile just makes room for it.
    currentTarget.closest('.page')?.classList.add('skip-transition');
    navigationMgr.goTo(parseInternalLink(null, href) ?? href);
  };
  return (
    <button type="button" className="button light chat-direct" onClick={open}>
      <Icon name="discussion" /> {translate('profile.info.chat', name(user))}
    </button>
  );
}
