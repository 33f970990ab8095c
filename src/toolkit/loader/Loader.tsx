import { useLayoutEffect, useRef } from 'react';
import { Spinner, type SpinnerDrawing, type SpinnerOptions } from '../../core/dom/Spinner';
import './loader.css';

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

  const classes = ['loader', className, asRelative && 'relative'].filter(Boolean).join(' ');
  return <div ref={element} className={classes} data-testid="loader" />;
}

/** A spinner that stands where a text would. */
export function LoaderWrapper() {
  return (
    <div className="loader-in-text">
      <Loader />
    </div>
  );
}
