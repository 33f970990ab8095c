import { useState } from 'react';
import styled from 'styled-components';
import type { Dependency } from './useDependencies';

const StyledDependency = styled.li`
  max-height: 40px;
  overflow: hidden;
  border-bottom: 1px solid var(--line);
  transition: max-height 0.5s var(--ease);

  &:last-child {
    border-bottom: 0;
  }

  &.details {
    max-height: 1500px;
    overflow-y: auto;
  }

  @media (prefers-reduced-motion: reduce) {
    transition: none;
  }
`;

const StyledDependencyButton = styled.button`
  width: 100%;
  height: 40px;
  overflow: hidden;
  padding: 0 var(--space-4);
  text-align: start;
  text-overflow: ellipsis;
  white-space: nowrap;

  &:focus-visible {
    outline-offset: -3px;
  }

  &:disabled {
    cursor: default;
  }
`;

const StyledLicenseDetail = styled.div`
  margin: var(--space-2) var(--space-4) var(--space-4);
  padding-inline-start: var(--space-3);
  border-inline-start: 6px solid var(--line);
  color: var(--ink-soft);
  font-size: 12px;
  overflow-wrap: anywhere;
  white-space: pre-wrap;
`;

/** A package, with its licence below it on request. */
export function DependencyItem({ name, licenseText }: Dependency) {
  const [isExpanded, setExpanded] = useState(false);
  return (
    <StyledDependency className={isExpanded ? 'details' : undefined}>
      <StyledDependencyButton
        type="button"
        className="clickable"
        disabled={!licenseText}
        aria-expanded={isExpanded}
        onClick={() => setExpanded(!isExpanded)}
      >
        {name}
      </StyledDependencyButton>
      {isExpanded && <StyledLicenseDetail>{licenseText}</StyledLicenseDetail>}
    </StyledDependency>
  );
}
