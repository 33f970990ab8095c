import { useLayoutEffect, useRef } from 'react';

/** Shows what is built by hand: the element that the function makes, or what it puts into the box. */
export function Built({ make }: { make: (box: HTMLElement) => unknown }) {
  const box = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the examples never change.
  useLayoutEffect(() => {
    if (!box.current) return;
    const element = make(box.current);
    if (element instanceof Node) box.current.replaceChildren(element);
  }, []);
  return <div ref={box} style={{ width: '100%', maxWidth: 640 }} />;
}
