import styled from 'styled-components';

/** The space around a card or a channel in a feed. */
export const FeedSpacer = styled.div`
  padding: 5px 1px 15px;

  .mobile & {
    padding-inline: 0;
    padding-bottom: 5px;
  }

  .compact & {
    padding-top: 0;
  }
`;
