import type { ReactNode } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { ErrorBoundary } from '../frame/ErrorBoundary';
import { ThemeProvider } from './ThemeProvider';

/** Renders components into an element, in the current theme. */
export function renderThemed(container: Element, content: ReactNode): void {
  renderInto(
    container,
    <ThemeProvider>
      <ErrorBoundary of={content}>{content}</ErrorBoundary>
    </ThemeProvider>,
  );
}
