import { resizeImage } from '../../core/dom/imageService';
import { authMgr } from '../../core/session/authMgr';
import { cssURL, toCSS } from './css';

/** Marks the document while the branch's picture lies behind the pages. */
export function toggleBackgroundImage(address: string | undefined): void {
  if (!authMgr.isClient()) return;
  document.documentElement.classList.toggle('with-background-image', Boolean(address));
}

/** Puts the branch's picture behind the pages of the desktop layout. */
export function getBackgroundRules(address: string | undefined): string {
  if (!address || !authMgr.isClient()) return '';
  const picture = resizeImage(address, { cMode: 'limit', width: 2000, height: 2000, adjustToRetina: true });
  return toCSS({ 'html.desktop': { 'background-image': cssURL(picture) } });
}
