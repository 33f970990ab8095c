import { contentBlocks } from '../../core/dom/contentBlocks';
import { OnDemand } from '../../shell/routed/OnDemand';
import type { BlockDefinition } from './BlockDefinition';
import { createContentBlockElement } from './ContentBlockElement';
import { parseAttributes } from './parseAttributes';

const defaults = {
  sourceId: '',
  sourceType: 'channel',
  feedType: 'posts',
  layout: 'gradient',
  effect: 'slide',
  limit: 5,
  offset: 0,
  autoplay: false,
  speed: 5000,
  loop: true,
  showChannelNames: false,
  showKicker: false,
  showTeaser: false,
  showSocialActions: false,
  showDots: true,
  showArrows: true,
  blankSlateText: '',
  errorText: '',
  hideIfEmpty: false,
  renderStaticForSingleEntry: false,
  updated: 0,
};

/** The newest posts of a channel or a news page. Other settings show once "updated" changes. */
export const newsSliderBlock: BlockDefinition = {
  name: 'news-slider-block',
  attributes: contentBlocks['news-slider-block'],
  configurationSchema: {},
  factory: (win) =>
    class NewsSliderBlock extends createContentBlockElement(win) {
      static observedAttributes = ['updated'];

      renderContent() {
        const {
          sourceId: sourceID,
          blankSlateText: blankslateText,
          ...look
        } = parseAttributes(this, defaults);
        // An empty slider can hide its block, but not while the page is edited.
        const block = win === window ? this : undefined;
        const props = { ...look, sourceID, blankslateText, block };
        return <OnDemand name="NewsSlider" props={props} />;
      }
    },
};
