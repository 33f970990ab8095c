import type { BlockDefinition } from '../BlockDefinition';

/**
 * The blocks as the editor's engine wants to be told of them: "mention-block[user-id|label]", or without attributes
 * "~mention-block", where the sign stands for a block inside running text.
 */
export function serializeEditorDefinition(blocks: BlockDefinition[], withAttributes = true): string {
  const items = blocks.map(({ name, attributes, blockLevel }) => {
    if (!withAttributes) return blockLevel === 'inline' ? `~${name}` : name;
    return attributes.length > 0 ? `${name}[${attributes.join('|')}]` : name;
  });
  return items.join(',');
}
