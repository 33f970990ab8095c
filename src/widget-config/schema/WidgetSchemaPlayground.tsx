import { Form, Formik } from 'formik';
import { type ReactNode, useState } from 'react';
import { renderConfigModal } from '../../content/blocks/dialogs/renderConfigModal';
import { domUtil } from '../../core/dom/domUtil';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { defaultOnError } from '../../toolkit/ui/failures';
import { TextAreaField, TextField } from '../kit/TextField';
import { WidgetConfigDialog } from './WidgetConfigDialog';

const tagName = /^[a-z][a-z\d]+-[a-z\d-]*[a-z\d]$/;

function checkJSON(text: string): string | undefined {
  try {
    JSON.parse(text);
  } catch (error) {
    return `Invalid JSON ${(error as Error).name}`;
  }
}

function Row({ label, children }: { label: string; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the field stands inside.
    <label style={{ display: 'grid', gridTemplateColumns: '200px 1fr', gap: 16, marginBottom: 16 }}>
      {label}
      {children}
    </label>
  );
}

/** Shows developers the dialog that a schema gives. */
function WidgetSchemaPlayground({ close }: { close: () => void }) {
  const [state, setState] = useState({ widgetTag: 'dummy-widget', formSchema: '{}', uiSchema: '{}' });
  return (
    <>
      <h2>modal</h2>
      <Formik
        initialValues={state}
        onSubmit={setState}
        validate={({ widgetTag, formSchema, uiSchema }) => {
          const errors = {
            widgetTag: tagName.test(widgetTag) ? undefined : 'Invalid widget tag',
            formSchema: checkJSON(formSchema),
            uiSchema: checkJSON(uiSchema),
          };
          return Object.fromEntries(Object.entries(errors).filter(([, error]) => error));
        }}
      >
        <Form>
          <h3>Widget Schema</h3>
          <Row label="Widget Tag:">
            <TextField name="widgetTag" />
          </Row>
          <Row label="Form Schema:">
            <TextAreaField name="formSchema" rows={10} cols={50} />
          </Row>
          <Row label="UI Schema">
            <TextAreaField name="uiSchema" rows={10} cols={50} />
          </Row>
          <button type="submit" className="button">
            Update
          </button>
        </Form>
      </Formik>
      <WidgetConfigDialog
        label="DEV Dialog"
        schema={JSON.parse(state.formSchema)}
        uiSchema={JSON.parse(state.uiSchema)}
        onSubmit={close}
        onClose={close}
      />
    </>
  );
}

async function open(): Promise<void> {
  try {
    await loadEditorTexts();
    renderConfigModal('widget-schema-playground', (close) => <WidgetSchemaPlayground close={close} />);
  } catch (error) {
    defaultOnError(error as Error);
  }
}

document.addEventListener('keydown', ({ code, ctrlKey, shiftKey }) => {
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
