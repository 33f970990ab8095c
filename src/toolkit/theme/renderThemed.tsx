import type { ReactNode } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { ThemeProvider } from './ThemeProvider';

/** Renders components into an element, in the current theme. */
export function renderThemed(container: Element, content: ReactNode): void {
  renderInto(container, <ThemeProvider>{content}</ThemeProvider>);
}
