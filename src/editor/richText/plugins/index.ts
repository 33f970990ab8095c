/*
 * Runs every plugin of a text on one shared context: first those that shape how writing behaves,
 * then those that add something to put in, and last two that depend on feature flags. Each plugin
 * hooks itself into the editor when it is called, and nothing is kept here to take it out again.
 */
import { featureFlags } from '../../../core/environment/featureFlags';
import { anchorPlugin } from '../anchors/anchorPlugin';
import { blocksPlugin } from '../blocks/blocksPlugin';
import { galleryPlugin } from '../gallery/galleryPlugin';
import { keepFrames } from '../widgets/keepFrames';
import { widgetsPlugin } from '../widgets/widgetsPlugin';
import { animation } from './animation';
import { attachment } from './attachment';
import { drags } from './drags';
import { guardMarked } from './guardMarked';
import { guardPieces } from './guardPieces';
import { helperParagraphs } from './helperParagraphs';
import { horizontalLines } from './horizontalLines';
import { hyperlink } from './hyperlink';
import { image } from './image';
import { layers } from './layers';
import { lineBreaks } from './lineBreaks';
import { listColours } from './listColours';
import { mentions } from './mentions';
import { menuKeys } from './menuKeys';
import type { PluginContext } from './Plugin';
import { pageLook } from './pageLook';
import { paste } from './paste';
import { quotes } from './quotes';
import { replaceMarked } from './replaceMarked';
import { revealCaret } from './revealCaret';
import { tables } from './tables';
import { tapPieces } from './tapPieces';
import { tidyAreas } from './tidyAreas';
import { toolbarKeys } from './toolbarKeys';
import { video } from './video';

/** How a text looks and behaves while it is written. */
const behaviours = [
  pageLook,
  layers,
  menuKeys,
  drags,
  guardMarked,
  guardPieces,
  horizontalLines,
  keepFrames,
  lineBreaks,
  listColours,
  paste,
  quotes,
  replaceMarked,
  revealCaret,
  tables,
  tapPieces,
  tidyAreas,
  toolbarKeys,
  helperParagraphs,
];

/** What people can put into a text. */
const pieces = [animation, attachment, galleryPlugin, hyperlink, image, widgetsPlugin, blocksPlugin, video];

/** Adds all that a text can hold or do beyond what the engine knows. */
export function addPlugins(context: PluginContext): void {
  // The order counts where plugins listen to the same event. For example, guardMarked stands
  // before guardPieces, so that it can stop a key that would remove marked pieces before the other
  // one acts on it.
  for (const plugin of [...behaviours, ...pieces]) plugin(context);
  // The flags are read on each call, so a later change doesn't reach an editor that is already set
  // up.
  if (featureFlags.has('anchor_link_plugin')) anchorPlugin(context);
  if (featureFlags.has('ostrelan_mentions_poc')) mentions(context);
}
