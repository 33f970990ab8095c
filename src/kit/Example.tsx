/*
 * Puts the variants it is given into one box below their name.
 */
import type { ReactNode } from 'react';

/** A named row of variants. */
export function Example({ name, children }: { name: string; children: ReactNode }) {
  return (
    <div className="kit-example">
      <h3>{name}</h3>
      <div className="kit-variants">{children}</div>
    </div>
  );
}
