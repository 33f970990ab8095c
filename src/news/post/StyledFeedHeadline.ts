import styled from 'styled-components';

/** The headline of a post. */
export const StyledFeedHeadline = styled.h2`
  margin: 0;
  font-size: var(--text-l);
  font-weight: 650;
  line-height: 23px;
  letter-spacing: -0.005em;

  a {
    color: inherit;
    text-decoration: none;
  }

  @media (hover: hover) {
    a:hover {
      text-decoration: underline;
    }
  }
`;
