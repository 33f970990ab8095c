/*
 * Defines an inline custom element that shows a mention through a React component, with the id and
 * label from its attributes.
 */
import { contentBlocks } from '../../../core/dom/contentBlocks';
import type { BlockDefinition } from '../BlockDefinition';
import { createContentBlockElement } from '../ContentBlockElement';
import { parseAttributes } from '../parseAttributes';
import { UserMention } from './UserMention';

/** Somebody's name in a text. */
export const mentionBlock: BlockDefinition = {
  name: 'mention-block',
  attributes: contentBlocks['mention-block'],
  configurationSchema: {},
  blockLevel: 'inline',
  factory: (win) =>
    class MentionBlock extends createContentBlockElement(win) {
      static observedAttributes = contentBlocks['mention-block'];

      renderContent() {
        // The id comes from "user-id"; a missing attribute gives an empty string, so both props
        // are strings.
        return <UserMention {...parseAttributes(this, { userId: '', label: '' })} />;
      }
    },
};
