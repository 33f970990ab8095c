import { useLayoutEffect, useRef } from 'react';

/** The place of an element that is built by hand, among components. */
export function HandBuilt({ element }: { element: HTMLElement }) {
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => place.current?.replaceChildren(element), [element]);
  return <div ref={place} style={{ display: 'contents' }} />;
}
