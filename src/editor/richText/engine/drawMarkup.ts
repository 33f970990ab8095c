import type { ReactNode } from 'react';
import { renderInto } from '../../../core/dom/componentRoots';
import { unmountNode } from '../../../core/dom/unmountNode';

/** A component as markup, for what the engine draws itself. */
export function drawMarkup(component: ReactNode): string {
  const host = document.createElement('div');
  renderInto(host, component);
  const markup = host.innerHTML;
  unmountNode(host);
  return markup;
}
