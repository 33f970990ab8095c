import styled, { css } from 'styled-components';
import { colors } from '../../core/slots/palette';
import { getThemeBgColor, getThemeTextColor } from '../theme/themeGetters';

const light = css`
  background: ${({ theme }) => theme.textColor || colors.backgroundLevel1};
  color: ${getThemeBgColor};
`;

const solid = css`
  background: ${getThemeBgColor};
  color: ${getThemeTextColor};
`;

/** A link that looks like a button. */
export const ButtonStyledLink = styled.a.withConfig({
  shouldForwardProp: (name) => name !== 'flavor',
})<{ flavor?: 'light' | 'default' }>`
  display: inline-block;
  box-sizing: border-box;
  width: auto;
  min-height: 40px;
  padding: 10px 14px;
  border: 1px solid rgba(0, 0, 0, 0.1);
  border-radius: 3px;
  appearance: none;
  font-size: 0.875rem;
  font-weight: 600;
  line-height: 1.36;
  text-decoration: none;
  vertical-align: baseline;
  cursor: pointer;

  ${({ flavor }) => (flavor === 'light' ? light : solid)}
`;
