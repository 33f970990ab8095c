import { cacheMgr } from '../../core/cache/cacheMgr';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { Post } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { AppStore } from '../../core/store/AppStore';
import { installationCache } from '../../core/store/installationSlice';
import { i18n } from '../../core/texts/i18n';
import { Growl } from '../../toolkit/toast/Growl';
import type { SaveAction } from './UnsavedWork';

const lists = ['feed', 'archive'];
const pages = ['post', 'staticPage', 'feed-post-page', 'page', ...lists];

/** Tells the pages that may show it what was saved or deleted. */
function refreshPages(record: Partial<Post> | Installation): void {
  const page = navigationMgr.isPageShown(pages);
  if (page) page.refresh?.(record);
  // On phones, the news lie below the post.
  const list = vel.mobile && navigationMgr.isPageShown(lists);
  if (list && list !== page) list.refresh?.();
}

/** Shows a post or page wherever it stands as the server has it by now. */
export function showSaved(record: Post | Installation): void {
  if ('pluginID' in record) AppStore.dispatch(installationCache(record));
  else cacheMgr.savePost(record);
  refreshPages(record);
}

/** Tells the user and the rest of the client what has become of a post or page. */
export function announceSave(action: SaveAction, record: Post | Installation): void {
  showSaved(record);
  new Growl(i18n.get(`editor.action.success.${action}`), { type: 'success' });
}

export function announceDeletion(id: string): void {
  refreshPages({ id, deleted: true });
  cacheMgr.removePost({ id });
  const key = authMgr.canAccessTrash() ? 'trash.done' : 'editor.action.success.delete';
  new Growl(i18n.get(key), { type: 'success' });
}
