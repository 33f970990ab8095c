import styled from 'styled-components';
import { Icon } from '../icons/Icon';
import { ellipsis } from '../theme/snippets';

const Arrow = styled(Icon)`
  width: 12px;
  margin: 0 var(--space-3);
  font-size: 9px;
  line-height: 12px;
`;

const Label = styled.div`
  ${ellipsis}
`;

/** Parts that replace the select control's own: a small arrow, and no line before it. */
export const selectComponents = {
  DropdownIndicator: () => <Arrow name="dropdownArrow" />,
  IndicatorSeparator: () => null,
};

/** An option's label on one line. */
export function formatEllipsisOptionLabel({ label }: { label: string }) {
  return <Label>{label}</Label>;
}
