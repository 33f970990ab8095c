import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { type Rules, toCSS, writeStyles } from './css';

/** Writes styles that follow from measures of the page. */
export function applyInlineStyles(rules: Rules | string): void {
  const css = typeof rules === 'string' ? rules : toCSS(rules);
  writeStyles('inline-styles', removeScriptAddresses(css));
}

/** Takes out "javascript:" until there is none: what stood around the first one may form a new one. */
function removeScriptAddresses(css: string): string {
  const cleaned = css.replace(/javascript:/gi, '');
  return cleaned === css ? css : removeScriptAddresses(cleaned);
}

/** Keeps the content of desktop pages as high as the window and the sidebar beside it. */
export async function adjustContentMinHeight(): Promise<void> {
  const height = Math.max(document.documentElement.clientHeight - 80, navigationMgr.getSidebarHeight());
  applyInlineStyles({ '.desktop .page-content': { 'min-height': `${height}px` } });
}

/** Does so from now on, whenever the window or the menu changes. */
export async function initAdjustedContentMinHeight(): Promise<void> {
  if (vel.mobile || authMgr.isPrivilegedArea()) return;
  window.addEventListener('resize', adjustContentMinHeight);
  authMgr.on('menuChanged', adjustContentMinHeight);
  await adjustContentMinHeight();
}
