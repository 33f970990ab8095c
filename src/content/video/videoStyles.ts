import styled from 'styled-components';
import { IconButton } from '../../toolkit/icons/IconButton';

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

export const StyledPlayButton = styled(IconButton)<{ $small?: boolean }>`
  position: absolute;
  inset: 0;
  width: ${({ $small }) => ($small ? 60 : 70)}px;
  height: 60px;
  margin: auto;
  color: #ffffff;
  font-size: ${({ $small }) => ($small ? 44 : 55)}px;
  text-shadow: 0 0 8px rgb(0 0 0 / 50%);
`;

/** What a player leaves free around its picture shows the same picture out of focus. */
export const BlurredFigure = styled.div`
  position: absolute;
  z-index: 0;
  inset: -60px;
  background: center / cover no-repeat;
  filter: blur(60px);
`;
