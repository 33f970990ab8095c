/*
 * Builds, for one window, a class between the plain block element and concrete blocks that adds a
 * frame, a card setting and conditions on who sees it. The settings live in attributes alone:
 * properties read and write them, and a changed attribute leads to a redraw through the base
 * class. The base asks isVisible before it attaches a block, and renderContainer then puts what
 * the subclass draws into the frame.
 */
import type { ReactNode } from 'react';
import { framedAttributes } from '../../core/dom/contentBlocks';
import { authMgr } from '../../core/session/authMgr';
import { isShownTo } from '../widgets/checkWidgetVisibility';
import type { BlockWindow } from './BlockDefinition';
import { BlockFrame } from './BlockFrame';
import { createContentBlockElement } from './ContentBlockElement';

const visibilityAttributes = ['device-visibility', 'group-visibility-onlyif', 'group-visibility-unless'];

/** Settings by their names in code; the blocks of other makers read and change them, too. */
const settings = {
  widgetTitle: 'widget-title',
  titleLink: 'title-link',
  deviceVisibility: 'device-visibility',
  groupVisibilityOnlyif: 'group-visibility-onlyif',
  groupVisibilityUnless: 'group-visibility-unless',
};

/** The base of blocks that have a title, may stand on a card, and may be there for some people or devices only. */
export function createContentBlockContainer(win: BlockWindow) {
  abstract class ContentBlockContainer extends createContentBlockElement(win) {
    static observedAttributes: string[] = framedAttributes;
    /**
     * Only declared: a real field would stand on each instance and hide the accessor that the loop
     * below puts on the prototype.
     */
    declare widgetTitle: string;
    declare titleLink: string;
    declare deviceVisibility: string;
    declare groupVisibilityOnlyif: string;
    declare groupVisibilityUnless: string;

    get isOnCard(): boolean {
      return this.getAttribute('on-card') === 'true';
    }
    set isOnCard(isOnCard: boolean) {
      setAttribute(this, 'on-card', isOnCard ? 'true' : '');
    }

    override get isVisible(): boolean {
      const groups = { onlyif: this.groupVisibilityOnlyif, unless: this.groupVisibilityUnless };
      return isShownTo(authMgr.getUser(), { environment: {}, groups }, this.deviceVisibility);
    }

    override attributeChangedCallback(name: string): void {
      // Visibility is asked only when a block is about to be attached, so a change of these
      // attributes has nothing to redraw.
      if (!visibilityAttributes.includes(name)) super.attributeChangedCallback(name);
    }

    override renderContainer(): ReactNode {
      return (
        <BlockFrame title={this.widgetTitle} titleLink={this.titleLink} isOnCard={this.isOnCard}>
          {this.renderContent()}
        </BlockFrame>
      );
    }
  }
  for (const [name, attribute] of Object.entries(settings)) {
    Object.defineProperty(ContentBlockContainer.prototype, name, {
      get(this: Element) {
        return this.getAttribute(attribute) ?? '';
      },
      set(this: Element, value: string) {
        setAttribute(this, attribute, value);
      },
    });
  }
  return ContentBlockContainer;
}

function setAttribute(block: Element, name: string, value: string): void {
  // An empty value removes the attribute, so setting isOnCard to false leaves no on-card behind.
  if (value) block.setAttribute(name, value);
  else block.removeAttribute(name);
}
