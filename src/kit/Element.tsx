import { type ComponentProps, useLayoutEffect, useRef } from 'react';

interface ElementProps extends ComponentProps<'div'> {
  /** Gives the element to show, or puts it into the box. */
  make: (box: HTMLElement) => unknown;
}

/** Something that the toolkit builds by hand, made once, in an element of its own. */
export function Element({ make, ...attributes }: ElementProps) {
  const box = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an example never changes.
  useLayoutEffect(() => {
    // It may hold components, which React can't draw while it is still at work on the kit.
    queueMicrotask(() => {
      const element = box.current && make(box.current);
      if (element instanceof Node) box.current?.replaceChildren(element);
    });
  }, []);
  return <div ref={box} {...attributes} />;
}
