import type { ReactNode } from 'react';
import { renderInto } from './componentRoots';

/**
 * A fragment with the rendered component, to be put where the component belongs. It holds one element without a box of
 * its own, which stays the component's root: React listens there, so the component works wherever it is moved.
 */
export function renderToFragment(component: ReactNode): DocumentFragment {
  const host = document.createElement('div');
  host.style.display = 'contents';
  renderInto(host, component);
  const fragment = document.createDocumentFragment();
  fragment.append(host);
  return fragment;
}
