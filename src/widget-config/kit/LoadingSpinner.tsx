/*
 * Puts the loader into an inline box of 40 by 40 pixels, which `className` lets callers restyle.
 */
import styled from 'styled-components';
import { Loader } from '../../toolkit/loader/Loader';

const Box = styled.span`
  position: relative;
  display: inline-block;
  flex: none;
  width: 40px;
  height: 40px;
`;

/** Says that something is on its way. */
export function LoadingSpinner({ className }: { className?: string }) {
  return (
    <Box className={className}>
      <Loader />
    </Box>
  );
}
