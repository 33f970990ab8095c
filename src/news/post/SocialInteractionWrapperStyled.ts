import styled from 'styled-components';

/** The foot of a post: how many like and comment it, and the row of actions. */
export const SocialInteractionWrapperStyled = styled.div`
  margin-top: 15px;

  .news-feed-post-social-counts {
    display: flex;
    gap: 15px;
    margin-bottom: var(--space-2);
    color: var(--ink-faint);
    font-size: 13px;

    > * {
      overflow: hidden;
      color: inherit;
      text-decoration: none;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    > a:hover {
      text-decoration: underline;
    }
  }
`;
