import Form from '@rjsf/core';
import {
  getDefaultFormState,
  type RJSFSchema,
  type RJSFValidationError,
  retrieveSchema,
  type UiSchema,
} from '@rjsf/utils';
import { customizeValidator } from '@rjsf/validator-ajv8';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { i18n } from '../../core/texts/i18n';
import { schemaTemplates, translateString } from './schemaTemplates';
import { schemaFields, schemaWidgets } from './schemaWidgets';

const validator = customizeValidator({ ajvOptionsOverrides: { coerceTypes: 'array' } });

export type SchemaValues = Record<string, unknown>;

/** Says in the editor's language what is wrong; the validator's own words stay where there is no text. */
function translateSchemaErrors(errors: RJSFValidationError[]): RJSFValidationError[] {
  return errors.map((error) => {
    const message = i18n.get(`widgets.config.jsonschma.errors.${error.name}`, undefined, null);
    return { ...error, message: message ?? error.message };
  });
}

/** Stored settings are texts: this gives them the types that the schema wants. */
export function coerceValues(schema: RJSFSchema, values: SchemaValues): SchemaValues {
  const coerced = structuredClone(values);
  // The validator changes what it checks; whether it is valid matters only later.
  validator.rawValidation(schema, coerced);
  return coerced;
}

/** Whether the validator understands the schema; other makers' blocks bring theirs along. */
export const isUsable = (schema: unknown): schema is RJSFSchema =>
  typeof schema === 'object' && schema !== null && !validator.rawValidation(schema, {}).validationError;

export const hasFields = (schema: RJSFSchema): boolean =>
  Object.keys(retrieveSchema(validator, schema, schema).properties ?? {}).length > 0;

/** Fields that the description of the order leaves out come last. */
function completeOrder(uiSchema?: UiSchema | null): UiSchema {
  const order = uiSchema?.['ui:order'];
  return order ? { ...uiSchema, 'ui:order': [...new Set([...order, '*'])] } : (uiSchema ?? {});
}

export interface SchemaFieldsHandle {
  getValues: () => SchemaValues;
  /** Checks the fields and shows what is wrong with them. */
  validate: () => boolean;
}

interface SchemaFieldsProps {
  ref?: Ref<SchemaFieldsHandle>;
  schema: RJSFSchema;
  uiSchema?: UiSchema;
  initialValues: SchemaValues;
}

/** The fields that a JSON schema describes. */
export function SchemaFields({ ref, schema, uiSchema, initialValues }: SchemaFieldsProps) {
  const [values, setValues] = useState(
    // The form would fill in what is usual by itself, which would count as a change.
    () => getDefaultFormState(validator, schema, coerceValues(schema, initialValues), schema) as SchemaValues,
  );
  const form = useRef<Form<SchemaValues>>(null);
  useImperativeHandle(ref, () => ({
    getValues: () => values,
    validate: () => form.current?.validateForm() ?? true,
  }));
  return (
    <Form<SchemaValues>
      ref={form}
      tagName="div"
      schema={schema}
      uiSchema={completeOrder(uiSchema)}
      formData={values}
      onChange={({ formData = {} }) => setValues(formData)}
      validator={validator}
      transformErrors={translateSchemaErrors}
      showErrorList={false}
      // The errors show at their fields.
      onError={() => {}}
      noHtml5Validate
      // So that a message goes once it doesn't hold any more; none shows before "OK" was pressed.
      liveValidate="onChange"
      translateString={translateString}
      fields={schemaFields}
      widgets={schemaWidgets}
      templates={schemaTemplates}
    >
      {/* The dialog has the buttons. */}
      <span />
    </Form>
  );
}
