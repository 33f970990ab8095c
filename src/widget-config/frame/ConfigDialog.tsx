/*
 * Runs the settings dialog of one widget, from stored values to the code handed back to the page.
 * Texts, rules and initial values are prepared once at opening and feed the form, which shows the
 * general settings above the widget's own fields. On "OK" the form values become widget values and
 * code, the dialog closes and the request receives both. The same conversion serves to tell
 * whether closing would lose changes.
 */
import { type RefObject, useRef, useState } from 'react';
import type { WidgetClass } from '../../content/widgets/ContentWidget';
import { ConfigForm, type FormHandle } from './ConfigForm';
import { ConfigFrame } from './ConfigFrame';
import { type CommonSettings, commonSettingsSchema } from './commonSettings';
import type { DialogRequest } from './DialogRequest';
import { createCatalogue, setValidationTexts } from './dialogTexts';
import { GeneralSettingsSection } from './GeneralSettingsSection';
import { fromFormValues, toFormValues, type WidgetDialog } from './WidgetDialog';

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
  // Runs before the rules are built. Where both sets of rules name the same field, the widget's
  // own rule wins, as it is spread last.
  setValidationTexts();
  const catalogue = createCatalogue(dialog.messages);
  return {
    catalogue,
    rules: { ...commonSettingsSchema(catalogue.translate), ...dialog.getRules(catalogue.translate) },
    initialValues: toFormValues(dialog, values, wrapperMarkup),
  };
}

/** The dialog of a widget. */
export function ConfigDialog({ dialog, Widget, request, close, hasChanged }: ConfigDialogProps) {
  // The initializer keeps these values the same across renders. Preparing again could yield
  // different ones, since some dialogs give their rows random ids.
  const [{ catalogue, rules, initialValues }] = useState(() => prepare(dialog, request));
  const form = useRef<FormHandle<CommonSettings>>(null);
  // A ref, as it must take effect at once, before any further render.
  const isDone = useRef(false);

  const store = (settings: CommonSettings) => {
    const values = fromFormValues(dialog, settings, request.values);
    return { code: Widget.getCode?.(values, request.wrapperMarkup, Boolean(request.values)) ?? '', values };
  };
  // Set at each render, so that it uses the current request. Work still running, such as an
  // upload, counts as a change.
  hasChanged.current = () => {
    if (!form.current || isDone.current) return false;
    // Names that have come meanwhile are no changes, so what would be stored is compared.
    return form.current.isWorking() || store(form.current.getValues()).code !== store(initialValues).code;
  };
  const submit = (settings: CommonSettings) => {
    // The dialog takes a moment to fade away.
    if (isDone.current) return;
    // Set before closing, so that a second submit is ignored and the closing dialog reports no
    // unsaved changes.
    isDone.current = true;
    const { code, values } = store(settings);
    close();
    request.onCode(code, values);
  };

  return (
    <ConfigFrame catalogue={catalogue} heading={catalogue.translate(dialog.heading)} width={dialog.width}>
      <ConfigForm ref={form} {...{ initialValues, rules }} onSubmit={submit} onCancel={close}>
        <GeneralSettingsSection />
        <dialog.Fields />
      </ConfigForm>
    </ConfigFrame>
  );
}
