import type { RJSFSchema, UiSchema } from '@rjsf/utils';
import { type ReactNode, useRef, useState } from 'react';
import { mixed } from 'yup';
import { toDeviceVisibility } from '../../content/widgets/settings/deviceVisibility';
import { joinIds } from '../../content/widgets/settings/groupList';
import { MessageCatalogueContext } from '../../toolkit/texts/MessageCatalogueContext';
import { getEnhancedTheme } from '../../toolkit/theme/getEnhancedTheme';
import { ThemeProvider } from '../../toolkit/theme/ThemeProvider';
import { ConfigForm } from '../frame/ConfigForm';
import { commonConfigMessages } from '../frame/commonConfigMessages';
import { type CommonSettings, commonSettingsSchema, toCommonSettings } from '../frame/commonSettings';
import { createCatalogue } from '../frame/createCatalogue';
import { GeneralSettingsSection } from '../frame/GeneralSettingsSection';
import { canConfigureWidgets, loadGroupOptions } from '../frame/options';
import { setValidationTexts } from '../frame/setValidationTexts';
import { BaseConfigSection, BaseConfigTitle, BaseConfigWrapper } from '../kit/ConfigLayout';
import { SchemaFields, type SchemaFieldsHandle, type SchemaValues } from './SchemaFields';

/** What a block is set to: the settings that all have, then its own. */
export interface BlockSettings extends SchemaValues {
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
  /** Stands between the heading and the form. */
  children?: ReactNode;
}

function prepare({ title, deviceVisibility, groupVisibilityOnlyIf }: WidgetConfigDialogProps) {
  setValidationTexts();
  return {
    catalogue: createCatalogue(commonConfigMessages),
    theme: getEnhancedTheme(),
    isAdmin: canConfigureWidgets(),
    initialValues: toCommonSettings({
      widgetTitle: title,
      deviceVisibility,
      groupVisibility: groupVisibilityOnlyIf,
    }),
  };
}

/** The dialog of a block that describes its settings by a JSON schema. Whoever opens it also closes it. */
export function WidgetConfigDialog(props: WidgetConfigDialogProps) {
  const { label, schema = {}, uiSchema, widgetAttributes = {}, onSubmit, onClose, children } = props;
  const [{ catalogue, theme, isAdmin, initialValues }] = useState(() => prepare(props));
  const own = useRef<SchemaFieldsHandle>(null);
  const hasOwn = Object.keys(schema.properties ?? {}).length > 0;
  const rules = {
    ...commonSettingsSchema(catalogue.translate),
    own: mixed().test('own', () => own.current?.validate() ?? true),
  };
  const submit = (common: CommonSettings) => {
    const { innerContent = '', ...options } = own.current?.getValues() ?? widgetAttributes;
    onSubmit({
      'widget-title': common.widgetTitle ?? '',
      'device-visibility': toDeviceVisibility(common),
      'group-visibility-onlyif': joinIds(common.groupVisibility) ?? '',
      innerContent: String(innerContent ?? ''),
      ...options,
    });
  };
  return (
    <ThemeProvider theme={theme}>
      <MessageCatalogueContext value={catalogue}>
        <BaseConfigWrapper>
          {label && <BaseConfigTitle>{label}</BaseConfigTitle>}
          {children}
          <ConfigForm {...{ initialValues, rules }} onSubmit={submit} onCancel={onClose}>
            <GeneralSettingsSection isAdmin={isAdmin} loadGroups={loadGroupOptions} />
            {hasOwn && (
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
        </BaseConfigWrapper>
      </MessageCatalogueContext>
    </ThemeProvider>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    WidgetConfigDialog: typeof WidgetConfigDialog;
  }
}
