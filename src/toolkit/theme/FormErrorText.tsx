import styled from 'styled-components';

/** What is wrong with a form field, below it. */
export const FormErrorText = styled.div`
  margin-top: var(--space-1);
  color: var(--danger);
  font-size: var(--text-s);
`;
