import styled from 'styled-components';

/** The fields of a small dialog, one below the other. */
export const DialogFields = styled.div`
  display: grid;
  gap: var(--space-3);

  p {
    margin: 0;
  }

  > .button {
    justify-self: start;
  }
`;
