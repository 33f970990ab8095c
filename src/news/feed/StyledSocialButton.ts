import styled from 'styled-components';

/** One action below a post, such as liking it. */
export const StyledSocialButton = styled.button`
  display: inline-flex;
`;
