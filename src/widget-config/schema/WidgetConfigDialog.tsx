/*
 * Joins the settings that all blocks have with the fields of a JSON schema and hands both out as
 * one flat record. The common values live in the surrounding form, the schema's values in
 * SchemaFields, which is reached through a ref for checking and for reading. After mounting, the
 * record is kept as text, and hasChanged compares later states with it. If the validator can't use
 * the schema, a message and a Cancel button take the place of the form.
 */
import type { RJSFSchema, UiSchema } from '@rjsf/utils';
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { mixed } from 'yup';
import { toDeviceVisibility } from '../../content/widgets/settings/deviceVisibility';
import { joinIds } from '../../content/widgets/settings/groupList';
import { i18n } from '../../core/texts/i18n';
import { FormErrorText } from '../../toolkit/theme/FormErrorText';
import { ConfigForm, type FormHandle } from '../frame/ConfigForm';
import { ConfigFrame } from '../frame/ConfigFrame';
import { type CommonSettings, commonSettingsSchema, toCommonSettings } from '../frame/commonSettings';
import { createCatalogue, setValidationTexts } from '../frame/dialogTexts';
import { GeneralSettingsSection } from '../frame/GeneralSettingsSection';
import { BaseActionButton, BaseConfigFooter, BaseConfigSection } from '../kit/ConfigLayout';
import {
  hasFields,
  isUsable,
  SchemaFields,
  type SchemaFieldsHandle,
  type SchemaValues,
} from './SchemaFields';

/** What a block is set to: the settings that all have, then its own. */
interface BlockSettings extends SchemaValues {
  'widget-title': string;
  'device-visibility': string;
  'group-visibility-onlyif': string;
  /** Empty unless the schema asks for it. */
  innerContent: string;
}

interface WidgetConfigDialogProps {
  label?: string;
  title?: string;
  deviceVisibility?: string;
  groupVisibilityOnlyIf?: string;
  widgetAttributes?: SchemaValues;
  schema?: RJSFSchema;
  uiSchema?: UiSchema;
  onSubmit: (settings: BlockSettings) => void;
  onClose: () => void;
  /** Receives the function that says whether closing would lose changes. */
  hasChanged?: RefObject<() => boolean>;
  /** Stands between the heading and the form. */
  children?: ReactNode;
}

function prepare({ title, deviceVisibility, groupVisibilityOnlyIf }: WidgetConfigDialogProps) {
  setValidationTexts();
  return {
    catalogue: createCatalogue(),
    initialValues: toCommonSettings({
      widgetTitle: title,
      deviceVisibility,
      groupVisibility: groupVisibilityOnlyIf,
    }),
  };
}

/** The dialog of a block that describes its settings by a JSON schema. Whoever opens it also closes it. */
export function WidgetConfigDialog(props: WidgetConfigDialogProps) {
  // Without a schema, {} applies: it is usable but has no properties, so only the general settings
  // appear.
  const {
    label,
    schema = {},
    uiSchema,
    widgetAttributes = {},
    onSubmit,
    onClose,
    hasChanged,
    children,
  } = props;
  // The initialiser runs for the first value of the state only, so props that change later neither
  // reset the common values nor make a new catalogue.
  const [{ catalogue, initialValues }] = useState(() => prepare(props));
  const own = useRef<SchemaFieldsHandle>(null);
  const form = useRef<FormHandle<CommonSettings>>(null);
  const canAsk = isUsable(schema);
  const rules = {
    ...commonSettingsSchema(catalogue.translate),
    own: mixed().test('own', () => own.current?.validate() ?? true),
  };
  const read = (common: CommonSettings): BlockSettings => {
    // If no schema fields are mounted, the stored attributes pass through as they are instead of
    // getting lost. innerContent is taken out so that it can be turned into text: the default
    // covers undefined, and the ?? below covers null.
    const { innerContent = '', ...options } = own.current?.getValues() ?? widgetAttributes;
    return {
      'widget-title': common.widgetTitle ?? '',
      'device-visibility': toDeviceVisibility(common),
      'group-visibility-onlyif': joinIds(common.groupVisibility) ?? '',
      innerContent: String(innerContent ?? ''),
      ...options,
    };
  };
  // The dialog takes a moment to fade away.
  const isDone = useRef(false);
  const submit = (common: CommonSettings) => {
    // A second submission while the dialog is still visible must not store the settings twice. The
    // flag also makes hasChanged say false from then on, since nothing is left to lose.
    if (isDone.current) return;
    isDone.current = true;
    onSubmit(read(common));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: what the dialog opened with is compared.
  useEffect(() => {
    // This keeps the read of the first render, which still gets current values because it goes
    // through the refs. Without a form it gives null.
    const write = () => form.current && JSON.stringify(read(form.current.getValues()));
    // Effects run after the refs of the children are set, so defaults that the schema filled in
    // are already part of this text.
    const opened = write();
    // Contents are compared, not keystrokes: a title changed from 'Party' to 'Party!' and back is
    // no change. With an unusable schema both sides are null, so closing loses nothing.
    if (hasChanged) hasChanged.current = () => !isDone.current && write() !== opened;
  }, []);
  return (
    <ConfigFrame catalogue={catalogue} heading={label}>
      {children}
      {canAsk ? (
        <ConfigForm ref={form} {...{ initialValues, rules }} onSubmit={submit} onCancel={onClose}>
          <GeneralSettingsSection />
          {hasFields(schema) && (
            <BaseConfigSection>
              {/* Other fields begin anew with what is stored. */}
              <SchemaFields
                key={JSON.stringify(schema)}
                ref={own}
                {...{ schema, uiSchema }}
                initialValues={widgetAttributes}
              />
            </BaseConfigSection>
          )}
        </ConfigForm>
      ) : (
        <>
          <FormErrorText role="alert">{i18n.get('widgets.config.jsonschma.unusable')}</FormErrorText>
          <BaseConfigFooter>
            <BaseActionButton type="button" onClick={onClose}>
              {catalogue.translate('Cancel')}
            </BaseActionButton>
          </BaseConfigFooter>
        </>
      )}
    </ConfigFrame>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    WidgetConfigDialog: typeof WidgetConfigDialog;
  }
}
