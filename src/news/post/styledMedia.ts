import styled, { css } from 'styled-components';
import { feedCardPadding } from './FeedCardFrame';

/** A picture or a player in the middle of its box, before a blurred copy of itself where it leaves room. */
const media = css`
  position: relative;
  overflow: hidden;
  margin: 0;
  background: var(--surface-sunken) center / cover no-repeat;

  .blurry {
    position: absolute;
    inset: -60px;
    background: center / cover no-repeat;
    filter: blur(60px);
  }

  > :is(img, video, iframe) {
    position: absolute;
    inset: 0;
    max-width: 100%;
    max-height: 100%;
    margin: auto;
    object-fit: contain;
  }

  > :is(video, iframe) {
    width: 100%;
    height: 100%;
  }
`;

/** Beside the text. */
export const SmallStyledMedia = styled.figure`
  ${media}
  float: left;
  width: 178px;
  height: 100px;
  /* The picture begins as high as the letters beside it. */
  margin: 13px 15px 5px 0;
  border-radius: var(--radius-s);
`;

/** Across the whole card, up to its edges. */
export const BigStyledMedia = styled.figure`
  ${media}
  aspect-ratio: 16 / 9;
  margin: calc(-1 * ${feedCardPadding}) calc(-1 * ${feedCardPadding}) 25px;
  border-radius: var(--radius-s) var(--radius-s) 0 0;

  .mobile & {
    margin-bottom: 15px;
  }
`;

/** In the post itself. */
export const DetailStyledMedia = styled.figure`
  ${media}
  aspect-ratio: 16 / 9;
  margin-top: 15px;
  border-radius: var(--radius-s);

  .with-preview & {
    cursor: zoom-in;
  }
`;

/** Fills its place. */
export const NakedStyledMedia = styled.div`
  ${media}
  width: 100%;
  height: 100%;
`;
