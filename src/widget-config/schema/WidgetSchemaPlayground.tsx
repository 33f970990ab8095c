/*
 * Lets developers type a schema as JSON and see the resulting dialog at once. Loading the module
 * already has effects: it listens for a key combination and adds a button to the body, and both
 * lead to open, which loads the texts before it renders. The playground keeps the schemas as
 * texts; an update from the form above the dialog's own replaces them, and the next render parses
 * them again.
 */
import { Form, Formik } from 'formik';
import { useState } from 'react';
import { renderConfigModal } from '../../content/blocks/dialogs/renderConfigModal';
import { domUtil } from '../../core/dom/domUtil';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { defaultOnError } from '../../toolkit/ui/failures';
import { BaseSectionTitle } from '../kit/ConfigLayout';
import { FormRow } from '../kit/FormRow';
import { TextAreaField, TextField } from '../kit/TextField';
import { WidgetConfigDialog } from './WidgetConfigDialog';

/**
 * At least two characters must stand before the first hyphen, and the last one must be a letter or
 * digit: 'dummy-widget' fits, 'x-widget' and 'dummy-' don't.
 */
const tagName = /^[a-z][a-z\d]+-[a-z\d-]*[a-z\d]$/;

/**
 * Gives undefined for text that parses, otherwise a message such as 'Invalid JSON SyntaxError'.
 * Other JSON values than objects pass as well, such as null; whether a form schema is usable is
 * decided by the dialog.
 */
function checkJSON(text: string): string | undefined {
  try {
    JSON.parse(text);
  } catch (error) {
    return `Invalid JSON ${(error as Error).name}`;
  }
}

interface Playground {
  widgetTag: string;
  /** JSON texts. */
  formSchema: string;
  uiSchema: string;
}

/** Asks for the schemas. */
function SchemaForm({ state, onUpdate }: { state: Playground; onUpdate: (state: Playground) => void }) {
  // The dialog places its children before its own form, not inside it, so "Update" submits only
  // this form and leaves the block's settings alone.
  return (
    <Formik
      initialValues={state}
      onSubmit={onUpdate}
      validate={({ widgetTag, formSchema, uiSchema }) => {
        const errors = {
          widgetTag: tagName.test(widgetTag) ? undefined : 'Invalid widget tag',
          formSchema: checkJSON(formSchema),
          uiSchema: checkJSON(uiSchema),
        };
        // Formik counts keys, not messages: an entry with the value undefined would still block
        // the submission, so fields without an error have to be left out.
        return Object.fromEntries(Object.entries(errors).filter(([, error]) => error));
      }}
    >
      <Form noValidate style={{ margin: '40px 0 48px' }}>
        <BaseSectionTitle>Widget Schema</BaseSectionTitle>
        <FormRow label="Widget Tag">
          <TextField name="widgetTag" />
        </FormRow>
        <FormRow label="Form Schema">
          <TextAreaField name="formSchema" rows={10} cols={50} style={{ height: 'auto' }} />
        </FormRow>
        <FormRow label="UI Schema" noColon>
          <TextAreaField name="uiSchema" rows={10} cols={50} style={{ height: 'auto' }} />
        </FormRow>
        <button type="submit" className="button">
          Update
        </button>
      </Form>
    </Formik>
  );
}

/** Shows developers the dialog that a schema gives. */
function WidgetSchemaPlayground({ close }: { close: () => void }) {
  // These texts must always parse, because rendering calls JSON.parse without a catch. The first
  // ones do, and later ones arrive only after checkJSON has accepted them.
  const [state, setState] = useState<Playground>({
    widgetTag: 'dummy-widget',
    formSchema: '{}',
    uiSchema: '{}',
  });
  return (
    <WidgetConfigDialog
      label="DEV Dialog"
      schema={JSON.parse(state.formSchema)}
      uiSchema={JSON.parse(state.uiSchema)}
      onSubmit={close}
      onClose={close}
    >
      <SchemaForm state={state} onUpdate={setState} />
    </WidgetConfigDialog>
  );
}

async function open(): Promise<void> {
  // Both callers ignore the promise, so a failure in loading or rendering has to be dealt with
  // here.
  try {
    await loadEditorTexts();
    renderConfigModal('widget-schema-playground', (close) => <WidgetSchemaPlayground close={close} />);
  } catch (error) {
    defaultOnError(error as Error);
  }
}

document.addEventListener('keydown', ({ code, ctrlKey, shiftKey }) => {
  // code names the physical key, so the combination doesn't depend on the keyboard layout or on
  // the capital letter that Shift gives.
  if (code === 'KeyT' && ctrlKey && shiftKey) void open();
});
const button = domUtil.createEl(
  'button',
  'button',
  'Open Configuration Dialog',
  { type: 'button' },
  document.body,
);
button.style.cssText = 'position: absolute; top: 100px; left: 10px; width: 300px';
button.addEventListener('click', open);

declare module '../../core/registry/modules' {
  interface RegistryModules {
    WidgetSchemaPlayground: object;
  }
}
