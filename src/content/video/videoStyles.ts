import styled from 'styled-components';
import { Icon } from '../../toolkit/icons/Icon';

interface VideoSize {
  $width?: number;
  $height?: number;
}

const px = (length?: number) => (length === undefined ? undefined : `${length}px`);

/** The box of a video, 16:9 unless it is told otherwise. */
export const StyledVideo = styled.div<VideoSize>`
  position: relative;
  width: ${({ $width }) => px($width) ?? 'auto'};
  max-width: 100%;
  height: ${({ $height }) => px($height) ?? 'auto'};
  aspect-ratio: ${({ $height }) => ($height === undefined ? '16 / 9' : 'auto')};
  overflow: hidden;
  background: ${({ theme }) => theme.colors?.backgroundLevel3 ?? '#d9d9d9'};
`;

/** The picture of a video that isn't played yet. */
export const StyledVideoPlaceholder = styled.div<{ $small?: boolean }>`
  position: ${({ $small }) => ($small ? 'relative' : 'absolute')};
  inset: 0;
  width: 100%;
  height: 100%;
  background: center / cover no-repeat;
  cursor: pointer;
`;

/** Looks like the play button of the videos in texts. */
export const StyledPlayButton = styled(Icon.withComponent('button'))<{ $small?: boolean }>`
  position: absolute;
  inset: 0;
  width: ${({ $small }) => ($small ? 60 : 75)}px;
  height: ${({ $small }) => ($small ? 60 : 75)}px;
  margin: auto;
  padding: 0;
  border: none;
  border-radius: 50%;
  background: rgb(0 0 0 / 55%);
  color: #ffffff;
  font-size: ${({ $small }) => ($small ? 1.625 : 2)}rem;
  transition: background var(--motion-fast) var(--ease);
  cursor: pointer;

  ${StyledVideoPlaceholder}:hover > & {
    background: rgb(0 0 0 / 75%);
  }
`;

/** The blurred picture behind a player, which shows where the video leaves room. */
export const BlurredFigure = styled.div`
  position: absolute;
  z-index: 0;
  inset: -60px;
  background: center / cover no-repeat;
  filter: blur(60px);
`;
