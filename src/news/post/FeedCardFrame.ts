import styled from 'styled-components';
import './feedCard.css';

/** The space between the edge of a card and its content. */
export const feedCardPadding = 'var(--feed-card-padding)';

/** The card that a post of a feed lies on. */
export const FeedCardFrame = styled.article`
  margin: 5px;
  padding: ${feedCardPadding};
  border-radius: var(--radius-s);
  background: var(--surface);
  box-shadow: var(--shadow-1);
  cursor: pointer;

  &.with-social-actions {
    padding-bottom: 10px;
  }

  .compact & {
    margin-inline: 0;
  }

  .compact &.with-social-actions {
    padding-bottom: 5px;
  }

  .compact &.first {
    margin-top: 0;
  }
`;
