import styled from 'styled-components';

/** One action below a post, such as liking it. */
export const StyledSocialButton = styled.button`
  display: inline-flex;
  align-items: center;
  justify-content: center;
  gap: var(--space-2);
  min-height: 44px;
  padding: 0 10px;
  border-radius: var(--radius-m);
  color: var(--ink-soft);
  font-size: var(--text-s);
  white-space: nowrap;
  transition: background-color var(--motion-fast) var(--ease);

  .vel-icon {
    font-size: 1.25rem;
  }

  &[aria-checked='true'] {
    color: var(--accent-strong);
    font-weight: 700;
  }

  .news-feed-post-social-action-loader {
    position: relative;
    width: 1.25rem;
    height: 1.25rem;
  }

  /* Lists put talking before keeping. */
  .news-feed &,
  .compact &,
  .news-slider-container & {
    &.action-like {
      order: 1;
    }

    &.action-comment {
      order: 2;
    }

    &.action-bookmark {
      order: 3;
    }

    &.action-share {
      order: 4;
    }
  }

  .compact &,
  .feed-post-detail & {
    flex: 1;
  }

  .compact [data-count='4'] > & {
    flex-basis: 50%;
    /* Two long words stand side by side on the smallest phones, too. */
    padding-inline: 0;
  }

  /* There, three long words do, too. */
  @media (max-width: 359px) {
    .compact & {
      flex-basis: auto;
      gap: var(--space-1);
      padding-inline: 0;
      font-size: 13px;
    }
  }

  @media (hover: hover) {
    &:hover:not(:disabled) {
      background: var(--surface-sunken);
    }
  }
`;
