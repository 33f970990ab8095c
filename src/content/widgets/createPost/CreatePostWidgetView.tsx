/*
 * Draws the two forms of one control: a row with the reader's picture, and a round button that a
 * portal puts into the page element. Both take their text and click handler from the caller and
 * know nothing of what a click begins. Only the round one keeps state, namely whether its scroller
 * has moved within the last moments.
 */
import { useEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { authMgr } from '../../../core/session/authMgr';
import { UserAvatarImage, UserInitialsPicture } from '../../../toolkit/avatars/UserAvatar';
import { _getUserImageCharacters } from '../../../toolkit/avatars/userNames';
import { Icon } from '../../../toolkit/icons/Icon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import './createPost.css';

interface CreatePostProps {
  text: string;
  /**
   * Left out while the page is edited, so that a click on the field does nothing.
   */
  onClick?: () => void;
}

const className = 'ui-commons__create-post-widget';

/**
 * Without a signed-in user there is no picture; a user without a thumbnail gets initials instead.
 */
function OwnPicture() {
  const user = authMgr.getUser();
  if (!user) return null;
  const url = user.profile?.avatar?.thumb?.url;
  return (
    <span aria-hidden>
      {url ? (
        <UserAvatarImage avatarURL={url} userID={user.id} size={40} />
      ) : (
        <UserInitialsPicture userInitials={_getUserImageCharacters(user)} userID={user.id} size={40} />
      )}
    </span>
  );
}

/** A row in the page that looks like a field to write in. */
export function CreatePostField({ text, onClick }: CreatePostProps) {
  return (
    <button type="button" className={`${className} field`} onClick={onClick}>
      <OwnPicture />
      <span className="prompt">{text}</span>
      <Icon char={IconGlyph.edit2} />
    </button>
  );
}

interface FloatingCreatePostButtonProps extends CreatePostProps {
  page: HTMLElement;
  /**
   * Scroll events of an element don't bubble, so this has to be the very element that scrolls, or
   * the window.
   */
  scroller: Element | Window;
}

const SCROLL_END_MS = 200;

/** A round button over the page, which makes way while its reader scrolls. */
export function FloatingCreatePostButton({ text, onClick, page, scroller }: FloatingCreatePostButtonProps) {
  const [isScrolling, setScrolling] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const onScroll = () => {
      setScrolling(true);
      // Each event starts the wait anew: after events at 0, 100 and 150 ms, the button comes back
      // at 350 ms.
      clearTimeout(timer);
      timer = setTimeout(() => setScrolling(false), SCROLL_END_MS);
    };
    scroller.addEventListener('scroll', onScroll, { passive: true });
    return () => {
      // The scroller can outlive the button, so its listener has to go, along with a timer that
      // would still set state.
      clearTimeout(timer);
      scroller.removeEventListener('scroll', onScroll);
    };
  }, [scroller]);
  // Inside the text, it would scroll along on some phones.
  return createPortal(
    <button
      type="button"
      className={`${className} fab ${isScrolling ? 'away' : ''}`}
      aria-label={text}
      onClick={onClick}
    >
      <Icon char={IconGlyph.edit2} />
    </button>,
    page,
  );
}
