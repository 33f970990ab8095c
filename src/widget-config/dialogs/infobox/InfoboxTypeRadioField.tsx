import { useField } from 'formik';
import styled from 'styled-components';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { SelectionInput } from '../../kit/SelectionInput';

/** In the colours of the widget, dark enough for white icons. */
export const infoboxTypes = {
  info: { label: 'Info', colour: '#1e7fd0', Icon: SvgIcons.Info },
  warning: { label: 'Warning', colour: '#d83a5b', Icon: SvgIcons.Warning },
  idea: { label: 'Idea', colour: '#a97c00', Icon: SvgIcons.Idea },
};

export type InfoboxType = keyof typeof infoboxTypes;

const Circle = styled(SelectionInput)<{ $colour: string }>`
  display: grid;
  flex: none;
  place-items: center;
  width: 38px;
  height: 38px;
  border-radius: 50%;
  background: ${({ $colour }) => $colour};
  color: #ffffff;

  > input {
    border-radius: inherit;
  }

  > .mark {
    position: absolute;
    top: -7px;
    right: -7px;
    border: 2px solid var(--surface);
    border-radius: 50%;
    background: var(--accent);
    color: var(--on-accent);
  }

  &:not(:has(:checked)) > .mark {
    display: none;
  }
`;

/** One of the types, as a circle with its icon. */
export function InfoboxTypeRadioField({ name, infoboxType }: { name: string; infoboxType: InfoboxType }) {
  const translate = useMessages();
  const [field] = useField<string>({ name, value: infoboxType, type: 'radio' });
  const { label, colour, Icon } = infoboxTypes[infoboxType];
  return (
    <Circle type="radio" $colour={colour} {...field} title={translate(label)} aria-label={translate(label)}>
      <Icon width={24} height={24} aria-hidden />
      <SvgIcons.Check className="mark" width={17} height={17} aria-hidden />
    </Circle>
  );
}
