import { endRoot, rootsWithin } from './componentRoots';

/** Ends the components rendered into the node or placed inside it; says whether there were any. Never throws. */
export function unmountNode(node: Node | null | undefined): boolean {
  if (!node) return false;
  try {
    const roots = rootsWithin(node);
    for (const root of roots) endRoot(root);
    return roots.length > 0;
  } catch (error) {
    console.error('A component could not be unmounted', error);
    return false;
  }
}
