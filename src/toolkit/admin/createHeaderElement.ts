import type { ReactElement } from 'react';
import { domUtil } from '../../core/dom/domUtil';
import { vel } from '../../core/root/vel';
import type { HeaderButtonElement } from '../header/HeaderOptions';
import type { AdminLinkRecord } from './AdminLinkRecord';

interface HeaderElement extends Pick<AdminLinkRecord, 'isMainPage' | 'asOverlay'> {
  href?: string;
  onClick: (event: Event) => void;
  /** The same button for headers that are components; it stands in a list there, so it has a key. */
  componentElement: ReactElement;
}

/** An empty button for a page header, which also knows its component form and its place. */
export function createHeaderElement(options: HeaderElement): HeaderButtonElement {
  const { href, onClick, componentElement, isMainPage, asOverlay } = options;
  const element = domUtil.createEl('a', null, null, { href, role: 'button', tabindex: 0 });
  element.addEventListener('click', onClick);
  element.addEventListener('keydown', (event) => {
    // Enter clicks a link by itself, but only if it leads somewhere.
    if (event.key !== ' ' && (event.key !== 'Enter' || href)) return;
    event.preventDefault();
    element.click();
  });
  // On iOS the right side of inner pages belongs to the menu.
  const isRight = vel.platform !== 'ios' || isMainPage === true || asOverlay;
  return Object.assign(element, {
    position: isRight ? ('right' as const) : ('left' as const),
    componentElement,
  });
}
