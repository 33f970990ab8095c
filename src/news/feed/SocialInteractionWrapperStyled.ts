import styled from 'styled-components';

/** The foot of a post: how many like and comment it, and the row of actions. */
export const SocialInteractionWrapperStyled = styled.div`
  margin-top: var(--space-4);
`;
