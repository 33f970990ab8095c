import type { BlockDefinition } from '../../../content/blocks/BlockDefinition';
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { toBlockAttributes } from '../../../content/blocks/editor/blockMarkup';
import { decodeDataUri } from '../../../content/widgets/settings/dataCodecs';
import { framedAttributes } from '../../../core/dom/contentBlocks';
import { zarn } from '../../../core/registry/zarn';
import { defaultOnError } from '../../../toolkit/ui/failures';
import type { EditedText } from '../text/EditedText';
import { setSetting } from './blockDialogs';

type Schema = { properties?: Record<string, object> };

/** Whether a block has a title, may stand on a card, and may be there for some people only. */
export const isFramed = ({ attributes }: BlockDefinition): boolean =>
  framedAttributes.every((name) => attributes.includes(name));

/** Whether the editor knows enough of a block to ask for its settings. */
export function hasSettings(definition: BlockDefinition): boolean {
  const { properties = {} } = definition.configurationSchema as Schema;
  return isFramed(definition) || Object.keys(properties).length > 0;
}

/** Asks for the settings that a block describes by a schema. */
export async function editBlockSettings(
  text: EditedText,
  block: HTMLElement,
  definition: BlockDefinition,
): Promise<void> {
  const WidgetConfigDialog = await zarn.load('WidgetConfigDialog').catch(defaultOnError);
  if (!WidgetConfigDialog) return;
  const read = (name: string) => block.getAttribute(name) ?? undefined;
  const schema = definition.configurationSchema as Schema;
  const own = Object.keys(schema.properties ?? {});
  const stored = Object.fromEntries(
    own.flatMap((name) => (block.hasAttribute(name) ? [[name, decodeDataUri(read(name) ?? '')]] : [])),
  );
  renderConfigModal(
    'block-config-modal',
    (close) => (
      <WidgetConfigDialog
        label={definition.label}
        title={read('widget-title')}
        deviceVisibility={read('device-visibility')}
        groupVisibilityOnlyIf={read('group-visibility-onlyif')}
        widgetAttributes={
          own.includes('innerContent') ? { ...stored, innerContent: block.innerHTML } : stored
        }
        schema={schema}
        onClose={close}
        onSubmit={({ innerContent, ...settings }) => {
          close();
          text.change(() => {
            const attributes = toBlockAttributes(settings);
            for (const name of Object.keys(settings)) setSetting(block, name, attributes[name]);
            if (own.includes('innerContent')) text.fill(block, innerContent);
          });
        }}
      />
    ),
    () => text.editor.focus(),
  );
}
