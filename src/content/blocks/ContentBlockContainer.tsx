import type { ReactNode } from 'react';
import { framedAttributes } from '../../core/dom/contentBlocks';
import { authMgr } from '../../core/session/authMgr';
import { isShownTo } from '../widgets/checkWidgetVisibility';
import type { BlockWindow } from './BlockDefinition';
import { BlockFrame } from './BlockFrame';
import { createContentBlockElement } from './ContentBlockElement';

const visibilityAttributes = ['device-visibility', 'group-visibility-onlyif', 'group-visibility-unless'];

/** The base of blocks that have a title, may stand on a card, and may be there for some people or devices only. */
export function createContentBlockContainer(win: BlockWindow) {
  abstract class ContentBlockContainer extends createContentBlockElement(win) {
    static observedAttributes: string[] = framedAttributes;

    override get isVisible(): boolean {
      const [device, onlyif, unless] = visibilityAttributes.map(
        (name) => this.getAttribute(name) ?? undefined,
      );
      return isShownTo(authMgr.getUser(), { environment: {}, groups: { onlyif, unless } }, device);
    }

    override attributeChangedCallback(name: string): void {
      if (!visibilityAttributes.includes(name)) super.attributeChangedCallback(name);
    }

    override renderContainer(): ReactNode {
      return (
        <BlockFrame
          title={this.getAttribute('widget-title')}
          titleLink={this.getAttribute('title-link')}
          isOnCard={this.getAttribute('on-card') === 'true'}
        >
          {this.renderContent()}
        </BlockFrame>
      );
    }
  }
  return ContentBlockContainer;
}
