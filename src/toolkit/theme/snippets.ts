import { css } from 'styled-components';

/** Cuts a text to one line. */
export const ellipsis = css`
  overflow: hidden;
  white-space: nowrap;
  text-overflow: ellipsis;
`;

/** Centres the content on both axes. */
export const flexCentered = css`
  display: flex;
  align-items: center;
  justify-content: center;
`;
