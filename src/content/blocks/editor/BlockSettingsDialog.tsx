import type { RefObject } from 'react';
import { i18n } from '../../../core/texts/i18n';
import { OnDemand } from '../../../shell/routed/OnDemand';
import type { BlockDefinition } from '../BlockDefinition';

/** Whether a schema asks for what is stored inside the block, also in the parts that it combines or refers to. */
export function asksForContent({ configurationSchema }: BlockDefinition): boolean {
  let asks = false;
  JSON.stringify(configurationSchema, (key, value) => {
    asks ||= key === 'properties' && 'innerContent' in Object(value);
    return value;
  });
  return asks;
}

export type BlockSettings = Record<string, unknown> & {
  /** What is stored inside the block, if its schema asks for that. */
  innerContent?: string;
};

interface BlockSettingsDialogProps {
  definition: BlockDefinition;
  /** The block as it is stored so far. */
  block?: Element;
  /** Its own settings. */
  own?: BlockSettings;
  /** Receives the function that says whether closing would lose changes. */
  hasChanged?: RefObject<() => boolean>;
  onSubmit: (settings: BlockSettings) => void;
  close: () => void;
}

/** Asks for what all blocks can be set to, and for what the schema of this one describes. */
export function BlockSettingsDialog({
  definition,
  block,
  own,
  hasChanged,
  onSubmit,
  close,
}: BlockSettingsDialogProps) {
  const read = (name: string) => block?.getAttribute(name) ?? undefined;
  const props = {
    label: definition.label ?? i18n.get('editor.toolbar.widgets.unnamed'),
    title: read('widget-title'),
    deviceVisibility: read('device-visibility'),
    groupVisibilityOnlyIf: read('group-visibility-onlyif'),
    widgetAttributes: own,
    schema: definition.configurationSchema,
    hasChanged,
    onSubmit: ({ innerContent, ...settings }: BlockSettings) => {
      onSubmit(asksForContent(definition) ? { ...settings, innerContent } : settings);
      close();
    },
    onClose: close,
  };
  return <OnDemand name="WidgetConfigDialog" props={props} />;
}
