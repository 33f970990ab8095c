import type { BlockDefinition } from '../../../content/blocks/BlockDefinition';
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { renderBlockHTML, toBlockAttributes } from '../../../content/blocks/editor/blockMarkup';
import { decodeDataUri } from '../../../content/widgets/settings/dataCodecs';
import { framedAttributes } from '../../../core/dom/contentBlocks';
import { zarn } from '../../../core/registry/zarn';
import { i18n } from '../../../core/texts/i18n';
import { defaultOnError } from '../../../toolkit/ui/failures';
import type { EditedText } from '../text/EditedText';
import { setSetting } from './blockDialogs';

/** The names of what a schema asks for, also in the parts that it combines or refers to. */
function findSettings({ configurationSchema }: BlockDefinition): string[] {
  const names: string[] = [];
  JSON.stringify(configurationSchema, (key, value) => {
    if (key === 'properties') names.push(...Object.keys(value));
    return value;
  });
  return names;
}

/** Whether a block has a title, may stand on a card, and may be there for some people only. */
export const isFramed = ({ attributes }: BlockDefinition): boolean =>
  framedAttributes.every((name) => attributes.includes(name));

/** Whether the editor knows enough of a block to ask for its settings. */
export const hasSettings = (definition: BlockDefinition): boolean =>
  isFramed(definition) || findSettings(definition).length > 0;

type Settings = Record<string, unknown> & { innerContent: string };

interface Question {
  definition: BlockDefinition;
  /** The block as it is stored so far. */
  block?: HTMLElement;
  /** Its own settings. */
  own?: Record<string, unknown>;
  onSubmit: (settings: Settings) => void;
  onClose: () => void;
}

/** Opens the dialog that a block's schema describes. */
async function ask({ definition, block, own, onSubmit, onClose }: Question): Promise<void> {
  const WidgetConfigDialog = await zarn.load('WidgetConfigDialog').catch(defaultOnError);
  if (!WidgetConfigDialog) return;
  const read = (name: string) => block?.getAttribute(name) ?? undefined;
  const hasChanged = { current: () => false };
  renderConfigModal(
    'block-config-modal',
    (close) => (
      <WidgetConfigDialog
        label={definition.label ?? i18n.get('editor.toolbar.widgets.unnamed')}
        title={read('widget-title')}
        deviceVisibility={read('device-visibility')}
        groupVisibilityOnlyIf={read('group-visibility-onlyif')}
        widgetAttributes={own}
        schema={definition.configurationSchema}
        onClose={close}
        hasChanged={hasChanged}
        onSubmit={(settings) => {
          close();
          onSubmit(settings);
        }}
      />
    ),
    onClose,
    () => hasChanged.current(),
  );
}

/** Asks for the settings of a block in the text. */
export function editBlockSettings(
  text: EditedText,
  block: HTMLElement,
  definition: BlockDefinition,
): Promise<void> {
  const settings = findSettings(definition);
  const names = settings.filter((name) => block.hasAttribute(name));
  const own = Object.fromEntries(names.map((name) => [name, decodeDataUri(block.getAttribute(name) ?? '')]));
  const hasContent = settings.includes('innerContent');
  if (hasContent) own.innerContent = text.readContent(block);
  return ask({
    definition,
    block,
    own,
    onSubmit: ({ innerContent, ...settings }) =>
      text.change(() => {
        const attributes = toBlockAttributes(settings);
        for (const name of Object.keys(settings)) setSetting(block, name, attributes[name]);
        if (hasContent) text.fill(block, innerContent);
      }),
    onClose: () => text.focus(block),
  });
}

/** Asks for the settings of a new block and puts it where the caret is. */
export function addBlock(text: EditedText, definition: BlockDefinition): Promise<void> {
  return ask({
    definition,
    onSubmit: ({ innerContent, ...settings }) => {
      const { name } = definition;
      text.insert(renderBlockHTML(name, settings).replace('></', () => `>${innerContent}</`));
    },
    onClose: () => text.focus(),
  });
}
