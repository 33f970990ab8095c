import styled from 'styled-components';
import { getAvatarColors, getInitialsFontSize } from './avatarColor';

interface InitialsBadgeProps {
  /** Width and height in pixels. */
  size?: number;
  /** Decides the colours; the same text gives the same ones. */
  bgSeed?: string;
}

/** A circle with initials or another short text. Who gives it another ground gives it a colour for the text as well. */
export const InitialsBadge = styled.span.withConfig({
  shouldForwardProp: (name) => name !== 'size' && name !== 'bgSeed',
})<InitialsBadgeProps>`
  display: inline-block;
  width: ${({ size = 24 }) => size}px;
  height: ${({ size = 24 }) => size}px;
  border-radius: 50%;
  ${({ bgSeed = '' }) => getAvatarColors(bgSeed)}
  font-size: ${({ size = 24 }) => getInitialsFontSize(size)}px;
  font-weight: normal;
  line-height: ${({ size = 24 }) => size}px;
  text-align: center;
  vertical-align: middle;
  -webkit-user-select: none;
  user-select: none;
`;
