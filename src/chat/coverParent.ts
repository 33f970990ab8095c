/**
 * Lays an element over all that its new parent holds, which the keyboard can't reach meanwhile. The returned function
 * takes it away and gives the focus back.
 */
export function coverParent(parent: HTMLElement, element: HTMLElement): () => void {
  const opener = document.activeElement;
  const covered = [...parent.children].filter((child) => !child.hasAttribute('inert'));
  for (const child of covered) child.setAttribute('inert', '');
  parent.append(element);
  return () => {
    const hadFocus = element.contains(document.activeElement);
    element.remove();
    for (const child of covered) child.removeAttribute('inert');
    if (hadFocus && opener instanceof HTMLElement) opener.focus();
  };
}
