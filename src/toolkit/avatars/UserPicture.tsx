/*
 * Renders a user from plain fields as a round image if there is an avatar address, otherwise as a
 * badge with initials. One name is worked out first and feeds the title, the image's alternative
 * text and, where first and last name are missing, the initial. Both forms share one set of
 * attributes.
 */
import type { MouseEventHandler } from 'react';
import styled from 'styled-components';
import { useTranslate } from '../../core/slots/i18nSlot';
import { InitialsBadge } from './InitialsBadge';
import { getInitial } from './userNames';

interface UserPictureProps {
  id?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  /** Where the user was imported from. */
  sourceName?: string;
  status?: 'active' | 'pending' | 'deactivated';
  avatarURL?: string;
  /** Width and height in pixels. */
  size?: number;
  onClick?: MouseEventHandler;
  /** The name of a user who has none. */
  fallbackName?: string;
}

const Picture = styled.img`
  border-radius: 50%;
  object-fit: cover;
  object-position: top center;
`;

function getInitials({ firstName, lastName, status }: UserPictureProps, name: string | undefined): string {
  if (firstName || lastName) return getInitial(firstName) + getInitial(lastName);
  // Status counts here because both names are missing: a pending user with an email still shows
  // "...", not the email's first letter.
  if (status === 'deactivated') return '?';
  return status === 'pending' ? '...' : getInitial(name) || '?';
}

/** A user's picture in a circle, or the initials in the user's colour. */
export function UserPicture(props: UserPictureProps) {
  const { id, firstName, lastName, email, sourceName, avatarURL, size = 24, onClick, fallbackName } = props;
  const translate = useTranslate();
  // With a first name alone, filtering avoids a trailing space. An empty string falls through to
  // the next source.
  const name = [firstName, lastName].filter(Boolean).join(' ') || email || sourceName || fallbackName;
  const title = name || translate('someone');
  const common = {
    className: 'user-pic',
    title,
    'data-user-id': id,
    'data-size': size,
    'aria-hidden': true,
    onClick,
  };
  if (avatarURL) {
    return <Picture {...common} data-testid="image" src={avatarURL} alt={title} width={size} height={size} />;
  }
  const initials = getInitials(props, name);
  return (
    <InitialsBadge {...common} data-testid="initials" size={size} bgSeed={id || initials}>
      {initials}
    </InitialsBadge>
  );
}
