import { useField } from 'formik';
import styled from 'styled-components';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { FieldComponentWrapper, FieldError } from './FieldError';
import { useRowId } from './FormRow';

const Switch = styled.div`
  display: flex;
  align-items: center;
  gap: var(--space-3);
  min-height: 44px;
`;

interface ToggleSwitchFieldProps {
  name: string;
  disabled?: boolean;
  /** Message id of the accessible name; without it, the row's label names the switch. */
  ariaLabel?: string;
  /** Message ids of what stands beside the switch, and what does while it is off. */
  label?: string;
  offLabel?: string;
}

/** A setting that is on or off. */
export function ToggleSwitchField({ name, disabled, ariaLabel, label, offLabel }: ToggleSwitchFieldProps) {
  const translate = useMessages();
  const [{ value }, , { setValue }] = useField<boolean>(name);
  const text = value ? label : (offLabel ?? label);
  return (
    <FieldComponentWrapper>
      <Switch>
        <Toggle
          id={useRowId()}
          status={value}
          updateViaProps
          disabled={disabled}
          label={ariaLabel && translate(ariaLabel)}
          onToggle={(isOn) => void setValue(isOn)}
        />
        {text && <span aria-hidden>{translate(text)}</span>}
      </Switch>
      <FieldError name={name} />
    </FieldComponentWrapper>
  );
}
