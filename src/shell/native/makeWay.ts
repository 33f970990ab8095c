import { mayDiscard } from '../../core/navigation/discardQuestion';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { wait } from '../../core/util/common';

/**
 * Closes what lies over the app and would cover a page that the phone asks for: tabs, and the editor once its work is
 * saved or given up. False when people go on editing.
 */
export async function makeWay(): Promise<boolean> {
  navigationMgr.hideAllTabs();
  const editor = navigationMgr.isPageShown('editor');
  if (!editor) return true;
  while (editor.isBusy?.() && editor.hasChanged?.()) await wait(100);
  if (editor.hasChanged?.() && !(await mayDiscard())) return false;
  await navigationMgr.waitForOverlays();
  navigationMgr.hideOverlay(editor, { skipTransition: true });
  return true;
}
