import { contentBlocks } from '../../../core/dom/contentBlocks';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import type { BlockDefinition } from '../BlockDefinition';
import { createContentBlockElement } from '../ContentBlockElement';
import './animationBlock.css';
import { toAnimationType } from './animationTypes';

/** How long readers see the page before something flies over it, in milliseconds. */
const DELAY_MS = 1000;

/** Lets something fly over the page once, without getting in anybody's way. */
export const animationBlock: BlockDefinition = {
  name: 'animation-block',
  attributes: contentBlocks['animation-block'],
  configurationSchema: {},
  factory: (win) =>
    class AnimationBlock extends createContentBlockElement(win) {
      static observedAttributes = contentBlocks['animation-block'];
      wrapper?: HTMLElement;

      renderContent() {
        return null;
      }

      override renderView(): void {
        this.stop();
        void this.play();
      }

      override unmount(): void {
        this.stop();
        super.unmount();
      }

      stop(): void {
        this.wrapper?.remove();
        this.wrapper = undefined;
      }

      async play(): Promise<void> {
        const isHidden = this.closest('.news-feed-list, div[style*="display: none"]');
        if (isHidden || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
        const { body } = this.ownerDocument;
        const type = toAnimationType(this.getAttribute('type'));
        // Many at once would only freeze the page.
        if (body.querySelector(`:scope > .animation-wrapper[data-type="${type}"]`)) return;
        const wrapper = document.createElement('div');
        wrapper.className = 'animation-wrapper';
        wrapper.dataset.type = type;
        this.wrapper = body.appendChild(wrapper);
        await new Promise((resolve) => setTimeout(resolve, DELAY_MS));
        if (!wrapper.isConnected) return;
        const { playAnimation } = await import('./playAnimation');
        // On phones the next page opens above this one, which stays.
        const stopListening = navigationMgr.on('onOverlayOpened', () => this.stop());
        await playAnimation(type, wrapper);
        stopListening();
        wrapper.remove();
      }
    },
};
