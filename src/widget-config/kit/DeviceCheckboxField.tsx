/*
 * Draws a checkbox as an icon tile and ties it to a form field, for one of the devices listed
 * here. The tile's look follows the checked state of the input through CSS alone, so it needs no
 * state in script.
 */
import { useField } from 'formik';
import styled from 'styled-components';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { SelectionInput } from './SelectionInput';

/** A switch that shows an icon. */
export const IconTile = styled(SelectionInput)`
  display: grid;
  place-items: center;
  width: 44px;
  height: 44px;
  border: 1px solid var(--line-strong);
  border-radius: var(--radius-s);
  color: var(--ink-faint);

  &:has(:checked) {
    /* The accent can be nearly white. */
    border-color: var(--accent-strong);
    background: var(--accent);
    color: var(--on-accent);

    /* Systems with colours of their own would show no difference. */
    @media (forced-colors: active) {
      background: Highlight;
      color: HighlightText;
      forced-color-adjust: none;
    }
  }
`;

/**
 * The keys are also the type of the device prop, so a new entry here is at once a permitted value.
 * The labels are message ids.
 */
const devices = {
  desktop: { label: 'Desktop', Icon: SvgIcons.Desktop },
  mobile: { label: 'Mobile', Icon: SvgIcons.Mobile },
};

interface DeviceCheckboxFieldProps {
  name: string;
  device: keyof typeof devices;
}

/** Whether something shows on a kind of device. */
export function DeviceCheckboxField({ name, device }: DeviceCheckboxFieldProps) {
  const translate = useMessages();
  // As no value is given, Formik derives checked from whether the field is truthy; a boolean field
  // stays boolean when switched.
  const [{ checked, onChange, onBlur }] = useField({ name, type: 'checkbox' });
  const { label, Icon } = devices[device];
  // Serves as tooltip and as spoken name, because the icon itself is hidden from screen readers.
  const text = translate(label);
  return (
    <IconTile type="checkbox" {...{ name, checked, onChange, onBlur }} title={text} aria-label={text}>
      <Icon width={24} height={24} aria-hidden />
    </IconTile>
  );
}
