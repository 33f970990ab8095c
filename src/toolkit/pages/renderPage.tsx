import type { ReactNode } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { ThemeProvider } from '../theme/ThemeProvider';

/** Renders the components of a page in the current theme. */
export function renderPage(container: Element, content: ReactNode): void {
  renderInto(container, <ThemeProvider>{content}</ThemeProvider>);
}
