import type { ReactNode } from 'react';
import type { BlockDefinition } from '../../../content/blocks/BlockDefinition';
import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { type BlockSettings, BlockSettingsDialog } from '../../../content/blocks/editor/BlockSettingsDialog';
import { storeSettings } from '../../../content/blocks/editor/blockMarkup';
import {
  type ExternalBlock,
  toStoredSettings,
} from '../../../content/blocks/external/createExternalBlockBase';
import { framedAttributes } from '../../../core/dom/contentBlocks';
import { zarn } from '../../../core/registry/zarn';
import { defaultOnError } from '../../../toolkit/ui/failures';
import type { EditedText } from '../text/EditedText';

/** Whether a block has a title, may stand on a card, and may be there for some people only. */
export const isFramed = ({ attributes }: BlockDefinition): boolean =>
  framedAttributes.every((name) => attributes.includes(name));

/** Whether people can set a block up; those of other makers have a dialog in any case. */
export const hasSettings = (definition: BlockDefinition): boolean =>
  isFramed(definition) || contentBlockCatalog.getExternalBlocks().includes(definition);

const isExternalBlock = (block: HTMLElement): block is ExternalBlock => 'renderConfig' in block;

/** Opens a dialog for the settings of a block, once its code is there. */
async function open(
  render: (close: () => void) => ReactNode,
  hasChanged: { current: () => boolean },
  onAfterClose: () => void,
): Promise<void> {
  if (!(await zarn.load('WidgetConfigDialog').catch(defaultOnError))) return;
  renderConfigModal('block-config-modal', render, { onAfterClose, hasChanged: () => hasChanged.current() });
}

/** Asks for the settings of a block in the text. Blocks of other makers can have dialogs of their own. */
export function editBlockSettings(
  text: EditedText,
  block: HTMLElement,
  definition: BlockDefinition,
): Promise<void> {
  const onClose = () => text.focus(block);
  if (isExternalBlock(block))
    return open((close) => block.renderConfig(close), block.hasChangedSettings, onClose);
  const hasChanged = { current: () => false };
  const onSubmit = (settings: object) => text.change(() => storeSettings(block, { ...settings }));
  return open(
    (close) => <BlockSettingsDialog {...{ definition, block, hasChanged, onSubmit, close }} />,
    hasChanged,
    onClose,
  );
}

/** Asks for the settings of a new block and puts it where the caret is. */
export function addBlock(text: EditedText, definition: BlockDefinition): Promise<void> {
  const { name, blockLevel } = definition;
  const hasChanged = { current: () => false };
  const onSubmit = ({ innerContent = '', ...settings }: BlockSettings) => {
    const block = document.createElement(name) as ExternalBlock;
    storeSettings(block, toStoredSettings(block, settings));
    const end = `</${name}>`;
    const stored = block.outerHTML.slice(0, -end.length) + innerContent + end;
    if (blockLevel === 'inline') text.editor.insertContent(stored);
    else text.insert(stored);
  };
  return open(
    (close) => <BlockSettingsDialog {...{ definition, hasChanged, onSubmit, close }} />,
    hasChanged,
    () => text.focus(),
  );
}
