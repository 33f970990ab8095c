import { zarn } from '../registry/zarn';
import * as channels from './channels';
import * as conversations from './conversations';
import * as images from './images';
import * as people from './people';
import { cacheEvents, cleanPosts, dispatchPostsChanged, getPost, removePost, savePost } from './posts';
import { cleanCache } from './sections';
import * as views from './views';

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
  ...images,
  ...views,
  cleanCache,
};

declare module '../registry/modules' {
  interface RegistryModules {
    'vel.cacheMgr': typeof cacheMgr;
  }
}
zarn.setModule('vel.cacheMgr', cacheMgr);
