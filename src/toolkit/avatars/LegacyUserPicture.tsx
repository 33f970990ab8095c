/*
 * Puts the element that getUserPic builds into a React span, and builds it anew when the user or
 * the size changes.
 */
import { useLayoutEffect, useRef } from 'react';
import styled from 'styled-components';
import type { User } from '../../core/records/user';
import { getUserPic } from './getUserPic';

export const StyledUserPicture = styled.span`
  display: inline-block;
`;

/** The picture of the hand-built pages, inside a component. */
export function LegacyUserPicture({ user, size }: { user: User; size?: number }) {
  const holder = useRef<HTMLSpanElement>(null);
  // A layout effect runs before the browser paints.
  useLayoutEffect(() => {
    holder.current?.replaceChildren(getUserPic(user, size, true, 2));
  }, [user, size]);
  return <StyledUserPicture ref={holder} />;
}
