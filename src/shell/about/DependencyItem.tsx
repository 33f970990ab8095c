/*
 * Shows a package's name as a button that folds its licence text in and out.
 */
import { useState } from 'react';
import type { Dependency } from './useDependencies';

/** A package, with its licence below it on request. */
export function DependencyItem({ name, licenseText }: Dependency) {
  // Each entry has its own state, so several licences can be open at once. Without a text the
  // button is disabled and the entry stays closed.
  const [isExpanded, setExpanded] = useState(false);
  return (
    <li className={isExpanded ? 'details' : undefined}>
      <button
        type="button"
        className="clickable"
        disabled={!licenseText}
        aria-expanded={isExpanded}
        onClick={() => setExpanded(!isExpanded)}
      >
        {name}
      </button>
      {isExpanded && <div className="licence">{licenseText}</div>}
    </li>
  );
}
