import type { ThemeConfig } from 'react-select';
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

/** Gives the select control the colours and the height of the other fields. */
export const selectTheme: ThemeConfig = (theme) => ({
  borderRadius: 3,
  spacing: { ...theme.spacing, controlHeight: 44 },
  colors: {
    ...theme.colors,
    primary: 'var(--accent-strong)',
    primary25: 'var(--surface-sunken)',
    primary50: 'var(--line)',
    neutral0: 'var(--surface)',
    neutral20: 'var(--line-strong)',
    neutral30: 'var(--ink-soft)',
    neutral50: 'var(--ink-faint)',
    neutral80: 'var(--ink)',
  },
});

/** An option's label on one line. */
export function formatEllipsisOptionLabel({ label }: { label: string }) {
  return <Label>{label}</Label>;
}
