/*
 * Defines a custom element that hands its attributes to a React button with one label for joining
 * a group and one for leaving it. The factory builds the class for a given window, and one
 * attribute list serves both the definition and the element.
 */
import { contentBlocks } from '../../../core/dom/contentBlocks';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import type { BlockDefinition } from '../BlockDefinition';
import { createContentBlockContainer } from '../ContentBlockContainer';
import { parseAttributes } from '../parseAttributes';
import { GroupSubscriptionButton } from './GroupSubscriptionButton';

/**
 * Keys are read as attributes in kebab case, `groupId` from "group-id"; a missing one stays an
 * empty string.
 */
const defaults = { groupId: '', joinLabel: '', leaveLabel: '', backgroundColor: '', textColor: '' };

export const groupSubscriptionBlock: BlockDefinition = {
  name: 'group-subscription-block',
  attributes: contentBlocks['group-subscription-block'],
  configurationSchema: {},
  // As a getter, it looks the text up when it is read, not when the module loads.
  get label() {
    return i18n.get('editor.toolbar.widgets.group-subscription');
  },
  factory: (win) =>
    class GroupSubscriptionBlock extends createContentBlockContainer(win) {
      static override observedAttributes = contentBlocks['group-subscription-block'];

      /** Nobody can join a group without being signed in. */
      override get isVisible(): boolean {
        return !vel.isPublic && super.isVisible;
      }

      renderContent() {
        return <GroupSubscriptionButton {...parseAttributes(this, defaults)} isPreview={this.isInEditor} />;
      }
    },
};
