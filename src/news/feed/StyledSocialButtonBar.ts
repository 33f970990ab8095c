import styled from 'styled-components';

/** The row of actions below a post. */
export const StyledSocialButtonBar = styled.div`
  display: flex;
`;
