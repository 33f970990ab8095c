import { type ComponentProps, useLayoutEffect, useRef } from 'react';

/** Something that the toolkit builds by hand, made once, in an element of its own. */
export function Element({ make, ...attributes }: { make: () => Node } & ComponentProps<'div'>) {
  const holder = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an example never changes.
  useLayoutEffect(() => holder.current?.replaceChildren(make()), []);
  return <div ref={holder} {...attributes} />;
}
