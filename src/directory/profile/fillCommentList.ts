/*
 * Loads the comments renderer, then joins it to a pager that requests a person's comments in steps
 * of ten and hands each page to the list. The caller gets the ending function at once, before the
 * renderer is there, so ending has to work at either stage. Until then, the list also follows
 * changes to the signed-in user.
 */
import { api } from '../../core/api/api';
import type { Comment } from '../../core/records/comment';
import type { User } from '../../core/records/user';
import type { RegistryModules } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { ListPager } from '../../toolkit/lists/ListPager';
import { name } from '../../toolkit/names/names';
import { defaultOnError } from '../../toolkit/ui/failures';

type CommentsRenderer = RegistryModules['vel.ui.rendering.CommentsRenderer'];

const usualActions = { translate: true, like: true, edit: true, unpublish: true, publish: true };

/** Shows somebody's comments page by page, as far as people scroll; returns the function that ends the list. */
export function fillCommentList(place: HTMLElement, user: User): () => void {
  let end: (() => void) | undefined;
  let isOver = false;
  zarn.load('vel.ui.rendering.CommentsRenderer').then((Renderer) => {
    // If the caller has ended the list while the renderer was loading, none is created, for nobody
    // would dispose of it.
    if (!isOver) end = createList(Renderer, place, user);
  }, defaultOnError);
  return () => {
    isOver = true;
    end?.();
  };
}

function createList(Renderer: CommentsRenderer, place: HTMLElement, user: User): () => void {
  // One's own empty list has a text of its own, under the same key with '.myself' added.
  const key = `profile.comments.blank-slate${user.id === authMgr.getUserId() ? '.myself' : ''}`;
  const list = new Renderer({
    parent: place,
    showParentPost: true,
    showHeadline: i18n.get('profile.comments'),
    showBlankSlate: i18n.get(key, name(user)),
    pageLink: `/profile/${encodeURIComponent(user.id)}`,
    showActions: {
      ...usualActions,
      // A deletion moves the later comments up by one. After 10 loaded and one deleted, the next
      // comment is at offset 9, and asking from 10 would skip it. The pager is created further
      // down, but this runs after that.
      delete: () => {
        pager.offset = list.getOffset();
      },
    },
    useSynchronousRendering: true,
  });
  list.prepare();
  const foot = document.createElement('div');
  list.getWidget().append(foot);
  const pager = new ListPager<Comment>({
    list: foot,
    request: (offset) => api.getUserComments(user.id, { limit: 10, offset }),
    show: (page) => list.render(page),
    errorText: i18n.get('rendering.comments.error'),
  });
  void pager.loadMore();
  // Other people's lists ignore the event, since the ids differ.
  const stopListening = authMgr.on('userInfoChanged', (self) => {
    if (self?.id === user.id) list.updateAuthor(self);
  });
  return () => {
    stopListening();
    pager.dispose();
    list.dispose();
  };
}
