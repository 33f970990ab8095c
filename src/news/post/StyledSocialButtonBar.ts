import styled from 'styled-components';

/** The row of actions below a post. */
export const StyledSocialButtonBar = styled.div`
  display: flex;
  flex-wrap: wrap;
  gap: 0 10px;
  padding-top: var(--space-1);
  border-top: 1px solid var(--line);

  .compact & {
    gap: 0;
    justify-content: center;
  }

  /* The icon stands below the text, not the button's edge. */
  .wide .news-feed-post & > .action-like {
    margin-left: -10px;
  }
`;
