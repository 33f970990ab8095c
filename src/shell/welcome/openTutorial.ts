import { correctAddress } from '../../core/navigation/addressCorrection';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** Opens the tutorial for whoever follows its address. The home page lies beneath and takes over the browser's address. */
export async function openTutorial(data?: NavigationData | null): Promise<void> {
  const { useHistory, page } = navigationMgr;
  const home = vel.getHomeLink();
  if (useHistory) correctAddress(home);
  if (useHistory || !page) await navigationMgr._navigate(home.slice(1));
  const tutorial = await zarn.load('vel.ui.welcome');
  await tutorial.show(data ?? {});
}
