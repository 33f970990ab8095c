import styled from 'styled-components';
import { Icon } from './Icon';

/** A bare square button for one icon; restyle it for other sizes. */
export const IconButtonStyled = styled.button`
  display: inline-block;
  width: 40px;
  height: 40px;
  margin: 0;
  padding: 0;
  border: none;
  background: none !important;
  color: inherit;
  font-family: 'corvane-icons';
  font-size: 22px;
  cursor: pointer;

  &:hover {
    border: none;
    opacity: 0.6;
  }
`;

/** A button that shows one icon; its label is its accessible name. */
export const IconButton = Icon.withComponent(IconButtonStyled);
