/*
 * Defines a custom element that passes its user id to a card, which `OnDemand` finds by name.
 */
import { contentBlocks } from '../../core/dom/contentBlocks';
import { OnDemand } from '../../shell/routed/OnDemand';
import type { BlockDefinition } from './BlockDefinition';
import { createContentBlockElement } from './ContentBlockElement';

/** The card of one colleague. */
export const userProfileBlock: BlockDefinition = {
  name: 'user-profile-block',
  attributes: contentBlocks['user-profile-block'],
  configurationSchema: {},
  factory: (win) =>
    class UserProfileBlock extends createContentBlockElement(win) {
      static observedAttributes = contentBlocks['user-profile-block'];

      renderContent() {
        // `||` also turns an empty attribute into `undefined`, so the card gets either a real
        // value or none.
        return (
          <OnDemand name="UserProfileCard" props={{ userId: this.getAttribute('user-id') || undefined }} />
        );
      }
    },
};
