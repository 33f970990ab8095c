import Form from '@rjsf/core';
import {
  type FieldProps,
  type FieldTemplateProps,
  type RJSFSchema,
  type RJSFValidationError,
  retrieveSchema,
  type UiSchema,
  type WidgetProps,
} from '@rjsf/utils';
import { customizeValidator } from '@rjsf/validator-ajv8';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import styled from 'styled-components';
import { i18n } from '../../core/texts/i18n';
import { Icon } from '../../toolkit/icons/Icon';
import type { IconName } from '../../toolkit/icons/IconGlyph';
import { FormErrorText } from '../../toolkit/theme/FormErrorText';
import { FormRow } from '../kit/FormRow';
import { SelectionInput } from '../kit/SelectionInput';
import { EntitySelect } from './EntitySelect';

const validator = customizeValidator({ ajvOptionsOverrides: { coerceTypes: 'array' } });

export type SchemaValues = Record<string, unknown>;

const Tile = styled(SelectionInput)`
  display: grid;
  place-items: center;
  width: 44px;
  height: 44px;
  border: 1px solid var(--line-strong);
  border-radius: var(--radius-s);
  color: var(--ink-faint);

  &:has(:checked) {
    border-color: transparent;
    background: var(--accent);
    color: var(--on-accent);
  }
`;

/** A switch for each icon that the field's description names. */
function IconSelect({ formData = {}, onChange, uiSchema, fieldPathId }: FieldProps) {
  const icons = (uiSchema?.['ui:options']?.icons ?? uiSchema?.icons ?? {}) as Record<string, IconName>;
  return Object.entries(icons).map(([name, icon]) => (
    <Tile
      key={name}
      type="checkbox"
      role="switch"
      aria-label={`select icon ${icon}`}
      checked={Boolean(formData[name])}
      onChange={({ target }) => onChange({ ...formData, [name]: target.checked }, fieldPathId.path)}
    >
      <Icon name={icon} />
    </Tile>
  ));
}

function GroupSelect({ formData, onChange, fieldPathId, disabled }: FieldProps) {
  return (
    <EntitySelect
      entities={['groups']}
      value={formData ?? []}
      onChange={(groups) => onChange(groups, fieldPathId.path)}
      isDisabled={disabled}
    />
  );
}

function TextWidget({ id, value, onChange, disabled, readonly }: WidgetProps) {
  return (
    <input
      id={id}
      style={{ minHeight: 48 }}
      disabled={disabled || readonly}
      value={value ?? ''}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}

function ConfigFieldTemplate({
  id,
  label,
  displayLabel,
  rawErrors = [],
  uiSchema,
  children,
  schema,
}: FieldTemplateProps) {
  const errors = rawErrors.map((error) => <FormErrorText key={error}>{error}</FormErrorText>);
  if (schema.type === 'object' && !uiSchema?.['ui:field']) return children;
  if (!displayLabel && schema.type !== 'boolean' && !uiSchema?.['ui:field']) {
    return (
      <div>
        {children}
        {errors}
      </div>
    );
  }
  const help = uiSchema?.['ui:help'];
  const hint = typeof help === 'string' ? { content: help } : undefined;
  return (
    <FormRow label={label} hint={hint} asGroup>
      <div id={`${id}-box`} style={{ flex: 1, minWidth: 0 }}>
        {children}
        {errors}
      </div>
    </FormRow>
  );
}

/** Says in the editor's language what is wrong; the validator's own words stay where there is no text. */
export function translateSchemaErrors(errors: RJSFValidationError[]): RJSFValidationError[] {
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
  const [values, setValues] = useState(() => coerceValues(schema, initialValues));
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
      fields={{ CorvaneIconSelectWidget: IconSelect, CorvaneGroupSelectWidget: GroupSelect }}
      widgets={{ TextWidget }}
      templates={{ FieldTemplate: ConfigFieldTemplate }}
    >
      {/* The dialog has the buttons. */}
      <span />
    </Form>
  );
}
