import { FeatureFlag } from '../../../core/environment/FeatureFlag';
import { featureFlags } from '../../../core/environment/featureFlags';
import { anchor } from '../anchors/anchorPlugin';
import { contentBlocks } from '../blocks/contentBlocks';
import { gallery } from '../gallery/galleryPlugin';
import { pageWidgets } from '../widgets/pageWidgets';
import { animation } from './animation';
import { attachment } from './attachment';
import { frame } from './frame';
import { guardPieces } from './guardPieces';
import { helperParagraphs } from './helperParagraphs';
import { hyperlink } from './hyperlink';
import { image } from './image';
import { layers } from './layers';
import { listColours } from './listColours';
import { mentions } from './mentions';
import { menuKeys } from './menuKeys';
import type { PluginContext } from './Plugin';
import { paste } from './paste';
import { quotes } from './quotes';
import { revealCaret } from './revealCaret';
import { tapPieces } from './tapPieces';
import { tidyAreas } from './tidyAreas';
import { toolbarKeys } from './toolbarKeys';
import { video } from './video';

const plugins = [
  ...[
    frame,
    layers,
    menuKeys,
    guardPieces,
    listColours,
    paste,
    quotes,
    revealCaret,
    tapPieces,
    tidyAreas,
    toolbarKeys,
  ],
  ...[animation, attachment, gallery, helperParagraphs, hyperlink, image, pageWidgets, contentBlocks, video],
];

/** Adds all that a text can hold or do beyond what the engine knows. */
export function addPlugins(context: PluginContext): void {
  for (const plugin of plugins) plugin(context);
  if (featureFlags.has(FeatureFlag.ANCHOR_LINK_PLUGIN)) anchor(context);
  if (featureFlags.has(FeatureFlag.MENTIONS_POC)) mentions(context);
}
