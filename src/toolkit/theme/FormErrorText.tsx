import styled from 'styled-components';

/** What is wrong with a form field, below it; hand-built forms have `showFieldError` for that. */
export const FormErrorText = styled.div.attrs({ className: 'field-error' })``;
