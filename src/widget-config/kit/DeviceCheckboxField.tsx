import { useField } from 'formik';
import styled from 'styled-components';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../toolkit/texts/MessageCatalogueContext';

const Tile = styled.label`
  position: relative;
  display: grid;
  place-items: center;
  width: 44px;
  height: 44px;
  border: 1px solid var(--line-strong);
  border-radius: var(--radius-s);
  color: var(--ink-faint);
  cursor: pointer;

  &:has(:checked) {
    border-color: transparent;
    background: var(--accent);
    color: var(--on-accent);
  }

  &:has(:focus-visible) {
    outline: 3px solid var(--focus);
    outline-offset: 2px;
  }

  input {
    position: absolute;
    inset: 0;
    width: 100%;
    height: 100%;
    opacity: 0;
    cursor: inherit;
  }
`;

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
  const [{ checked, onChange, onBlur }] = useField({ name, type: 'checkbox' });
  const { label, Icon } = devices[device];
  return (
    <Tile title={translate(label)}>
      <input type="checkbox" {...{ name, checked, onChange, onBlur }} aria-label={translate(label)} />
      <Icon width={24} height={24} aria-hidden />
    </Tile>
  );
}
