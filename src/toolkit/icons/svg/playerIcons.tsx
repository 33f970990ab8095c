/*
 * Draws the signs for players and zoomed pictures from shared parts: Play and Pause have the ring
 * in common, both zoom signs the magnifier, with a plus or a minus added to its path.
 */
import { drawnIcon } from './svgIcon';

const player = { width: 16, height: 16, viewBox: '0 0 285.4 285.4', fill: 'currentColor' };
/**
 * Radius 135 plus half the stroke, 7.5, makes 142.5, which just fits into the half width of 142.7.
 */
const circle = <circle cx={142.7} cy={142.7} r={135} fill="none" stroke="currentColor" strokeWidth={15} />;
const magnifier = { width: 16, height: 16, viewBox: '0 0 310.42 310.42', fill: 'white' };
/**
 * The inner circle runs opposite to the outline, so the default fill rule leaves the lens open.
 */
const glass =
  'M126 16a110 110 0 1 0 66 198l78 78a17 17 0 0 0 24-24l-78-78A110 110 0 0 0 126 16zm0 32a78 78 0 1 1 0 156 78 78 0 0 1 0-156z';

/** The signs on players and zoomed pictures. */
export const playerIcons = {
  Play: drawnIcon(
    'Play',
    player,
    <>
      {circle}
      <path d="M112 86v113.4l94-56.7z" />
    </>,
  ),
  Pause: drawnIcon(
    'Pause',
    player,
    <>
      {circle}
      <path d="M98 88h30v110H98zM158 88h30v110h-30z" />
    </>,
  ),
  Close: drawnIcon(
    'Close',
    { width: 16, height: 16, viewBox: '0 0 357 357', stroke: 'currentColor', strokeWidth: 28 },
    <path d="M40 40l277 277M317 40L40 317" strokeLinecap="round" />,
  ),
  ZoomIn: drawnIcon(
    'Zoom In',
    magnifier,
    <path d={`${glass}M112 84h28v28h28v28h-28v28h-28v-28H84v-28h28z`} />,
  ),
  ZoomOut: drawnIcon('Zoom Out', magnifier, <path d={`${glass}M84 112h84v28H84z`} />),
};
