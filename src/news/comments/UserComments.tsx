/*
 * Lists the comments of one person page by page. The query supplies the pages, but just the IDs
 * are handed to the items, and whether a comment still exists is asked of the app's store. When
 * the user record changes, its name and picture are written into the stored comments. The query's
 * pages are dropped when the list goes away or turns to another person.
 */
import { useEffect, useMemo } from 'react';
import type { Comment } from '../../core/records/comment';
import type { User } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { AppStore } from '../../core/store/AppStore';
import { commentCacheBulk, selectComment } from '../../core/store/commentSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { LoaderWrapper } from '../../toolkit/loader/Loader';
import { name } from '../../toolkit/names/names';
import { useAction } from '../../toolkit/ui/useAction';
import { NewsQueryKey } from '../queries/NewsQueryKey';
import { useNewsQueryClient } from '../queries/useNewsQueryClient';
import { flattenPageData } from '../queries/usePagedQuery';
import { useUserCommentsQuery } from '../queries/useUserCommentsQuery';
import { LoadMoreButton } from './LoadMoreButton';
import { CommentItem } from './section/CommentItem';
import { CommentListOptionsContext } from './section/CommentListOptionsContext';
import './comments.css';

/** The author is always the same, the post isn't. */
const options = { linkProfiles: false, showPostLinks: true };
const none: Comment[] = [];

/** What somebody has commented, newest first. */
export function UserComments({ user }: { user: User }) {
  const translate = useTranslate();
  const { data, isLoading, isError, canFetchMore, fetchMore, refetch } = useUserCommentsQuery(user.id);
  // The result changes only with `data`, so other redraws don't flatten the pages again.
  const comments = useMemo(() => flattenPageData(data) ?? none, [data]);
  // Runs after the first drawing and again when another user record comes in. `updateAuthor`
  // returns nothing, so the effect has no cleanup.
  useEffect(() => updateAuthor(user), [user]);
  const queries = useNewsQueryClient();
  // The next visit must not bring back what was changed or deleted during this one.
  useEffect(
    () => () => queries.removeQueries({ queryKey: [NewsQueryKey.USER_COMMENTS_LIST, user.id] }),
    [queries, user.id],
  );
  // Some may have been deleted here.
  const hasComments = useAppStore((state) => comments.some(({ id }) => selectComment(state, id)));
  // `fetchMore` adds a page to `data`. That raises `comments.length`, from which the button knows
  // where the new comments begin.
  const [isFetching, loadMore] = useAction(fetchMore);

  const blankSlate = `profile.comments.blank-slate${user.id === authMgr.getUserId() ? '.myself' : ''}`;
  // The error takes over only while nothing was loaded; if a later page fails, the comments before
  // it stay. The blank slate waits until no further page can be fetched: with all loaded comments
  // deleted but another page left, the button is offered instead.
  return (
    <section className="comments-section sort-desc" tabIndex={-1}>
      <h2>{translate('profile.comments')}</h2>
      {isLoading && <LoaderWrapper />}
      {isError && !data && (
        <ErrorBlankSlate errorMessage={translate('rendering.comments.error')} onReloadClick={refetch} />
      )}
      {data && !hasComments && !canFetchMore && (
        <p className="blank-slate">{translate(blankSlate, name(user))}</p>
      )}
      <CommentListOptionsContext value={options}>
        <div className="comments-list">
          {comments.map(({ id }) => (
            <CommentItem key={id} commentId={id} hideChildComments />
          ))}
        </div>
      </CommentListOptionsContext>
      <LoadMoreButton
        listID={user.id}
        text={translate('rendering.comments.load-older')}
        isAscending={false}
        isOffered={canFetchMore}
        isLoading={isFetching}
        count={comments.length}
        onPress={() => void loadMore()}
      />
    </section>
  );
}

/** Shows the new name and picture of somebody with the comments that they have written. */
function updateAuthor({ id, firstName, lastName, avatar, profile }: User): void {
  // This reads the store as it is now, without subscribing. Comments that come in later keep the
  // author they came with until the effect runs again.
  const { items } = AppStore.getState().comment;
  const written = Object.values(items).filter((comment) => comment?.author?.id === id) as Comment[];
  // The five fields are named one by one, so an `avatar` that is undefined replaces the old
  // picture too. Spreading the author first keeps the other fields.
  const update = (comment: Comment): Comment => ({
    ...comment,
    author: { ...comment.author, id, firstName, lastName, avatar, profile },
  });
  // Without a match nothing is dispatched, which spares the store a needless update.
  if (written.length) AppStore.dispatch(commentCacheBulk(written.map(update)));
}

/**
 * Merges the component's type into the registry's list of modules. This is for the type checker
 * and registers nothing at run time.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    UserComments: typeof UserComments;
  }
}
