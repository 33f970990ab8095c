import type { PageObject } from '../navigation/PageObject';
import { zarn } from '../registry/zarn';
import * as channels from './channels';
import * as conversations from './conversations';
import * as people from './people';
import { cacheEvents, cleanPosts, dispatchPostsChanged, getPost, removePost, savePost } from './posts';
import { cleanCache, sections } from './sections';

/** Whether a picture has been asked for before. */
function imageCached(address?: string | null): boolean {
  return sections.images.has(address ?? '');
}

/** Remembers that a picture has been asked for; null when that was known. */
function cacheImage(address?: string | null): string | null {
  if (!address || imageCached(address)) return null;
  sections.images.add(address);
  return address;
}

/** Keeps a page for later visits of its menu item. */
function saveView<Page extends PageObject>(
  pageID?: string | null,
  menuItemID?: string | null,
  page?: Page | null,
): Page | null {
  if (!pageID || !menuItemID || !page) return null;
  sections.views.set(`${pageID}-${menuItemID}`, page);
  return page;
}

function getView(pageID?: string | null, menuItemID?: string | null): PageObject | null {
  return sections.views.get(`${pageID}-${menuItemID}`) ?? null;
}

/** The records that pages share while the client runs. */
export const cacheMgr = {
  on: cacheEvents.on.bind(cacheEvents),
  off: cacheEvents.off.bind(cacheEvents),
  savePost,
  getPost,
  removePost,
  cleanPosts,
  dispatchPostsChanged,
  ...people,
  ...channels,
  ...conversations,
  imageCached,
  cacheImage,
  saveView,
  getView,
  cleanCache,
};

declare module '../registry/modules' {
  interface RegistryModules {
    'vel.cacheMgr': typeof cacheMgr;
  }
}
zarn.setModule('vel.cacheMgr', cacheMgr);
