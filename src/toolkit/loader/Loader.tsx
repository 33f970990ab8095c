import { useLayoutEffect, useRef } from 'react';
import styled from 'styled-components';
import { Spinner, type SpinnerDrawing, type SpinnerOptions } from '../../core/dom/Spinner';

// The margin keeps the shifted box inside its parent.
const StyledLoaderComponent = styled.div`
  &.relative .loader-wrapper {
    position: relative;
    display: block;
    top: 25px;
    left: 50%;
    width: auto;
    height: 50px;
    margin-right: 50%;
  }
`;

const Around = styled.div`
  .loader-wrapper {
    position: relative;
    top: 16px;
    height: 32px;
  }
`;

interface LoaderProps {
  className?: string;
  options?: Omit<SpinnerOptions, 'parent'>;
  /** How the spinner is drawn. */
  spinOptions?: SpinnerDrawing;
  /** Takes its own room in the page in place of lying over the middle of its parent. */
  asRelative?: boolean;
}

/** A spinner for as long as it is rendered. */
export function Loader({ className, options, spinOptions, asRelative }: LoaderProps) {
  const element = useRef<HTMLDivElement>(null);
  // The drawing is chosen once: options made anew by each render must not restart the animation.
  const drawing = useRef({ options, spinOptions });

  useLayoutEffect(() => {
    const parent = element.current ?? undefined;
    const spinner = new Spinner({ ...drawing.current.options, parent }, drawing.current.spinOptions);
    return () => spinner.wrapper.remove();
  }, []);

  const classes = [className, asRelative && 'relative'].filter(Boolean).join(' ');
  return <StyledLoaderComponent ref={element} className={classes} data-testid="loader" />;
}

/** A spinner that stands where a text would. */
export function LoaderWrapper() {
  return (
    <Around>
      <Loader />
    </Around>
  );
}
