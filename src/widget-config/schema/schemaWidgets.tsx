/*
 * Gives text inputs, checkboxes and selections the look of the editor's dialogs and adds two
 * fields that a UI schema can ask for by name. None keeps a state of its own: the value comes in
 * through the props, and a change goes back to the schema form. Widgets report just the new value,
 * while fields also pass the path where it belongs. The text input reads Formik's submitCount and
 * therefore needs a surrounding Formik form.
 */
import { getDefaultRegistry } from '@rjsf/core';
import { errorId, type FieldProps, type WidgetProps } from '@rjsf/utils';
import { useFormikContext } from 'formik';
import { i18n } from '../../core/texts/i18n';
import { Icon } from '../../toolkit/icons/Icon';
import type { IconName } from '../../toolkit/icons/IconGlyph';
import { IconTile } from '../kit/DeviceCheckboxField';
import { SelectControl } from '../kit/SelectControl';
import { EntitySelect } from './EntitySelect';

/* The controls of fields that a schema describes. Those that aren't here are the renderer's own. */

const { CheckboxesWidget } = getDefaultRegistry().widgets;

function TextWidget({ id, value, onChange, disabled, readonly, rawErrors = [] }: WidgetProps) {
  // This is the condition under which FieldTemplate shows messages, so aria-describedby never
  // refers to an element that isn't there.
  const hasError = useFormikContext().submitCount > 0 && rawErrors.length > 0;
  return (
    <input
      id={id}
      style={{ minHeight: 48 }}
      disabled={disabled || readonly}
      aria-invalid={hasError || undefined}
      aria-describedby={hasError ? errorId(id) : undefined}
      value={value ?? ''}
      // An empty text would do for a field that has to be filled in.
      onChange={({ target }) => onChange(target.value || undefined)}
    />
  );
}

function CheckboxWidget({ id, value, onChange, disabled, readonly }: WidgetProps) {
  // Boolean keeps the input controlled when no value is stored yet: undefined shows as unchecked,
  // and the first click reports true.
  return (
    <input
      type="checkbox"
      id={id}
      style={{ marginTop: 14 }}
      disabled={disabled || readonly}
      checked={Boolean(value)}
      onChange={({ target }) => onChange(target.checked)}
    />
  );
}

function SelectWidget(props: WidgetProps) {
  const { id, value, onChange, options, multiple, required, disabled, readonly, placeholder } = props;
  // A choice of several values goes to the renderer's own checkboxes, with all props unchanged.
  if (multiple) return <CheckboxesWidget {...props} />;
  // Only an optional field can be cleared, because an empty required one would fail the check. A
  // missing value is passed as null and a missing list of choices as an empty one.
  return (
    <SelectControl<{ value: unknown; label: string }>
      inputId={id}
      options={options.enumOptions ?? []}
      value={value ?? null}
      onChange={onChange}
      isClearable={!required}
      isDisabled={disabled || readonly}
      {...(placeholder && { placeholder })}
    />
  );
}

/**
 * The keys replace the renderer's widgets of the same names, so a different key would leave its
 * default in use.
 */
export const schemaWidgets = { TextWidget, CheckboxWidget, SelectWidget };

/** A switch for each icon that the field's description names. */
function IconSelect({ formData = {}, onChange, uiSchema, fieldPathId }: FieldProps) {
  // The icons may stand in ui:options or directly in the UI schema; the former win. Each key
  // becomes a boolean in the field's value: with { lift: true } stored, switching on parking
  // reports { lift: true, parking: true }, so the copy keeps the other switches.
  const icons = (uiSchema?.['ui:options']?.icons ?? uiSchema?.icons ?? {}) as Record<string, IconName>;
  return (
    <div style={{ display: 'flex', gap: 'var(--space-2)' }}>
      {Object.entries(icons).map(([name, icon]) => (
        <IconTile
          key={name}
          type="checkbox"
          role="switch"
          aria-label={i18n.get('widgets.config.jsonschma.select-icon', icon)}
          checked={Boolean(formData[name])}
          onChange={({ target }) => onChange({ ...formData, [name]: target.checked }, fieldPathId.path)}
        >
          <Icon name={icon} />
        </IconTile>
      ))}
    </div>
  );
}

function GroupSelect({ formData, onChange, fieldPathId, disabled, schema, name }: FieldProps) {
  // The row around a custom field has no controlId, so the selection carries its own name: the
  // schema's title or else the property's name. No stored value means an empty list.
  return (
    <EntitySelect
      entities={['groups']}
      aria-label={schema.title ?? name}
      value={formData ?? []}
      onChange={(groups) => onChange(groups, fieldPathId.path)}
      isDisabled={disabled}
    />
  );
}

/** By the names under which descriptions of fields ask for them. */
export const schemaFields = { CorvaneIconSelectWidget: IconSelect, CorvaneGroupSelectWidget: GroupSelect };
