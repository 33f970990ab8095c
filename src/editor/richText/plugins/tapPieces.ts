import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/** Lets fingers use widgets, galleries and menus in the text: the engine would keep taps on them from becoming clicks. */
export const tapPieces: Plugin = ({ editor }) => {
  const keepClick = (event: { target: EventTarget }) => {
    // The event's own method would stop the touch, not the tap that the engine has made of it.
    if (findPiece(event.target as Node)) Object.assign(event, { isImmediatePropagationStopped: () => true });
  };
  // By then the engine listens, too, and this comes first.
  editor.on('init', () => editor.on('tap', keepClick, true));
};
