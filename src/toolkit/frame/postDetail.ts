import styled from 'styled-components';

/** The line of facts below the title of a post. */
export const DetailStyledMeta = styled.div`
  margin-top: 15px;
  color: var(--ink-soft);
  font-size: 0.8125rem;
  line-height: 1.5;

  a {
    color: inherit;
  }

  time {
    white-space: nowrap;
  }
`;

/** A post on a page of its own. */
export const StyledPost = styled.article`
  padding-bottom: 5px;
  border-bottom: 1px solid var(--line);

  .mobile & {
    margin-bottom: 12px;
    padding-top: 12px;
  }

  .news-detail-post-content {
    margin-top: 15px;
  }
`;
