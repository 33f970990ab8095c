import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot, type Root } from 'react-dom/client';

const roots = new WeakMap<Node, Root>();
const marker = 'data-component-root';

/** Renders a component into an element, which is filled at once; a later call renders the same component anew. */
export function renderInto(container: Element, component: ReactNode): void {
  const root = roots.get(container) ?? createRoot(container);
  roots.set(container, root);
  container.setAttribute(marker, '');
  flushSync(() => root.render(component));
}

/** The elements with a component of their own: the node itself and those inside it. */
export function rootsWithin(node: Node): Element[] {
  const inside = 'querySelectorAll' in node ? (node as ParentNode).querySelectorAll(`[${marker}]`) : [];
  return [node as Element, ...inside].filter((element) => roots.has(element));
}

/** Ends the component of an element that `renderInto` filled. */
export function endRoot(container: Element): void {
  roots.get(container)?.unmount();
  roots.delete(container);
  container.removeAttribute(marker);
}
