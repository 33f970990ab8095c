import { type RefObject, useRef, useState } from 'react';
import type { WidgetClass } from '../../content/widgets/ContentWidget';
import { MessageCatalogueContext } from '../../toolkit/texts/MessageCatalogueContext';
import { getEnhancedTheme } from '../../toolkit/theme/getEnhancedTheme';
import { ThemeProvider } from '../../toolkit/theme/ThemeProvider';
import { BaseConfigTitle, BaseConfigWrapper } from '../kit/ConfigLayout';
import { ConfigForm, type FormHandle } from './ConfigForm';
import { commonConfigMessages } from './commonConfigMessages';
import { type CommonSettings, commonSettingsSchema } from './commonSettings';
import { createCatalogue } from './createCatalogue';
import { fromFormValues, toFormValues } from './formValues';
import { GeneralSettingsSection } from './GeneralSettingsSection';
import { canConfigureWidgets, loadGroupOptions } from './options';
import type { DialogRequest } from './renderDialog';
import { setValidationTexts } from './setValidationTexts';
import type { WidgetDialog } from './WidgetDialog';

interface ConfigDialogProps {
  dialog: WidgetDialog;
  Widget: WidgetClass;
  request: DialogRequest;
  close: () => void;
  /** Receives the function that says whether closing would lose changes. */
  hasChanged: RefObject<() => boolean>;
}

/** What is asked once, when the dialog opens. */
function prepare(dialog: WidgetDialog, { values, wrapperMarkup }: DialogRequest) {
  setValidationTexts();
  const catalogue = createCatalogue({ ...commonConfigMessages, ...dialog.messages });
  return {
    catalogue,
    theme: getEnhancedTheme(),
    isAdmin: canConfigureWidgets(),
    rules: { ...commonSettingsSchema(catalogue.translate), ...dialog.getRules(catalogue.translate) },
    initialValues: toFormValues(dialog, values, wrapperMarkup),
  };
}

/** The dialog of a widget. */
export function ConfigDialog({ dialog, Widget, request, close, hasChanged }: ConfigDialogProps) {
  const [{ catalogue, theme, isAdmin, rules, initialValues }] = useState(() => prepare(dialog, request));
  const form = useRef<FormHandle<CommonSettings>>(null);
  const isDone = useRef(false);

  const store = (settings: CommonSettings) => {
    const values = fromFormValues(dialog, settings, request.values);
    return { code: Widget.getCode?.(values, request.wrapperMarkup, Boolean(request.values)) ?? '', values };
  };
  hasChanged.current = () => {
    if (!form.current || isDone.current) return false;
    // Names that have come meanwhile are no changes, so what would be stored is compared.
    return form.current.isWorking() || store(form.current.getValues()).code !== store(initialValues).code;
  };
  const submit = (settings: CommonSettings) => {
    // The dialog takes a moment to fade away.
    if (isDone.current) return;
    isDone.current = true;
    const { code, values } = store(settings);
    close();
    request.onCode(code, values);
  };

  return (
    <ThemeProvider theme={theme}>
      <MessageCatalogueContext value={catalogue}>
        <BaseConfigWrapper style={{ width: dialog.width }}>
          <BaseConfigTitle>{catalogue.translate(dialog.heading)}</BaseConfigTitle>
          <ConfigForm ref={form} {...{ initialValues, rules }} onSubmit={submit} onCancel={close}>
            <GeneralSettingsSection isAdmin={isAdmin} loadGroups={loadGroupOptions} />
            <dialog.Fields />
          </ConfigForm>
        </BaseConfigWrapper>
      </MessageCatalogueContext>
    </ThemeProvider>
  );
}
