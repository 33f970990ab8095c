/*
 * Renders the comments under a post, or the answers to one comment, together with the field for a
 * new one. `useCommentPages` supplies the ids, newest first, and `useWantedComment` loads further
 * pages until the comment is there that the reader came for. Below a post, `CommentReplies`
 * follows each comment and renders the same section with `parentType` "comment", which adds no
 * further level. Options for the items travel by context, while the items are given nothing but an
 * id.
 */
import {
  Fragment,
  memo,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { postsApi } from '../../../core/requests/clients/PostsApi';
import { vel } from '../../../core/root/vel';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { isCommentInReply, selectComment } from '../../../core/store/commentSlice';
import { useAppStore } from '../../../core/store/useAppStore';
import { ErrorBlankSlate } from '../../../toolkit/frame/ErrorBlankSlate';
import { Icon } from '../../../toolkit/icons/Icon';
import { LoaderWrapper } from '../../../toolkit/loader/Loader';
import { beginToWrite } from '../beginToWrite';
import { LoadMoreButton } from '../LoadMoreButton';
import { isAnswerBegun } from '../unsentComments';
import { PostCommentForm, ReplyCommentForm } from './CommentComposer';
import { CommentItem } from './CommentItem';
import { CommentListOptionsContext } from './CommentListOptionsContext';
import type { LoadComments, ParentType } from './CommentPages';
import { useCommentPages } from './useCommentPages';
import { useWantedComment } from './useWantedComment';
import '../comments.css';

interface CommentSectionProps {
  /** Loads the first page. */
  apiCall: LoadComments;
  /** Receives what loads the first page again; older comments stay. */
  reloadRef?: Ref<() => Promise<void>>;
  parentId: string;
  parentType: ParentType;
  /** "asc" ends with the newest comment. */
  sort: 'asc' | 'desc';
  /** Shows the list and the field for a new comment also while there is none. */
  allowEmpty?: boolean;
  /** Invites the reader to write the first comment. */
  showBeTheFirst?: boolean;
  linkProfiles?: boolean;
  /** Each comment says what it answers. */
  showPostLinks?: boolean;
  /** What the reader came for: a comment by its id, the field for a new one ("create"), or all of them ("stream"). */
  focusTarget?: string;
}

const forms = { post: PostCommentForm, comment: ReplyCommentForm };

/** The comments on a post, or the answers to a comment, with the field for a new one. */
export function CommentSection({
  linkProfiles = true,
  showPostLinks = false,
  ...props
}: CommentSectionProps) {
  const { apiCall, parentId, parentType, sort, allowEmpty, showBeTheFirst, focusTarget } = props;
  const translate = useTranslate();
  // The pages live as long as `apiCall` keeps its identity. A caller that passes a new function
  // with each render would throw away what was loaded and open the first page again.
  const pages = useCommentPages(apiCall, parentType, parentId);
  const { ids, hasMore, isLoading, hasFailed, isMissing, reload, loadMore } = pages;
  useImperativeHandle(props.reloadRef, () => reload, [reload]);
  const isSearching = useWantedComment(focusTarget, parentId, pages);
  const [isWriting, setWriting] = useState(false);
  // This object is both the context value and a dependency of the effect below. Without the memo,
  // each render would update the context's readers and start the 300 ms wait anew.
  const options = useMemo(
    () => ({ linkProfiles, showPostLinks, focusTarget }),
    [linkProfiles, showPostLinks, focusTarget],
  );

  const isEmpty = ids.length === 0;
  // A first page that failed also leaves the list empty, so `hasFailed` is checked here: the
  // reader then gets the error with its reload button, not an invitation.
  const isInvitation = isEmpty && !isLoading && !hasFailed && !isWriting && Boolean(showBeTheFirst);
  // While the first page loads, a list without `allowEmpty` counts as not shown and renders
  // nothing.
  const isShown = !isEmpty || isMissing || isWriting || Boolean(allowEmpty);
  const container = useRef<HTMLElement>(null);
  useEffect(() => {
    // `CommentReplies` hands the same "stream" on to the nested sections; without the check of
    // `parentType` they would scroll to themselves too. The container exists only once something
    // is shown, hence the last condition.
    if (options.focusTarget !== 'stream' || parentType !== 'post' || !(isShown || isInvitation)) return;
    // The page may still be on its way into the screen.
    const timer = setTimeout(() => {
      container.current?.scrollIntoView();
      // Focus would scroll by itself and could undo the position set just before. The section can
      // take it because of its `tabIndex` of -1.
      container.current?.focus({ preventScroll: true });
    }, 300);
    return () => clearTimeout(timer);
  }, [options, parentType, isShown, isInvitation]);

  if (isInvitation) {
    const begin = () => {
      // The form has to be in the document before the next line looks for its textarea. With an
      // ordinary state update the query would still run on the invitation and find none.
      flushSync(() => setWriting(true));
      beginToWrite(container.current?.querySelector('textarea'));
    };
    return (
      <section ref={container} tabIndex={-1}>
        <button type="button" className="comments-bethefirst light" onClick={begin}>
          <Icon name="commentBubble" /> {translate('post.comments.bethefirst')}
        </button>
      </section>
    );
  }
  if (!isShown) return null;

  const isAscending = sort === 'asc';
  const Form = forms[parentType];
  // Written in the order for "asc" and reversed as a whole for "desc", so that the button stays at
  // the end with the older comments. With ids c3, c2, c1, "asc" gives button, c1, c2, c3, form;
  // "desc" gives form, c3, c2, c1, button.
  const pieces = [
    isMissing ? (
      <ErrorBlankSlate
        key="more"
        errorMessage={translate('rendering.comments.error')}
        onReloadClick={reload}
      />
    ) : (
      <LoadMoreButton
        key="more"
        listID={parentId}
        isReplies={parentType === 'comment'}
        isAscending={isAscending}
        isOffered={hasMore}
        isLoading={isLoading || isSearching}
        count={ids.length}
        onPress={() => void loadMore()}
      />
    ),
    <div key="list" className="comments-list">
      {(isAscending ? [...ids].reverse() : ids).map((id) => (
        <Fragment key={id}>
          <CommentItem commentId={id} />
          {parentType === 'post' && <CommentReplies commentId={id} sort={sort} focusTarget={focusTarget} />}
        </Fragment>
      ))}
    </div>,
    <Form key="form" parentId={parentId} />,
  ];
  return (
    <section
      ref={container}
      className={`comments-section sort-${sort}`}
      aria-label={translate('rendering.comments.title')}
      tabIndex={-1}
    >
      <CommentListOptionsContext value={options}>
        {parentType === 'post' && isEmpty && isLoading ? (
          <LoaderWrapper />
        ) : isAscending ? (
          pieces
        ) : (
          [...pieces].reverse()
        )}
      </CommentListOptionsContext>
    </section>
  );
}

interface CommentRepliesProps extends Pick<CommentSectionProps, 'sort' | 'focusTarget'> {
  commentId: string;
}

/** The answers to a comment, once there are some or the reader wants to write one. */
const CommentReplies = memo(function CommentReplies({ commentId, ...options }: CommentRepliesProps) {
  const comment = useAppStore((state) => selectComment(state, commentId));
  // Asked only once, when this mounts: the form takes the kept text out of `unsentComments` as it
  // begins, so a later call would answer false and the form would vanish.
  const [isBegun] = useState(() => isAnswerBegun(commentId));
  const isAnswered = useAppStore((state) => isCommentInReply(state, commentId)) || isBegun;
  const apiCall = useCallback<LoadComments>(
    (controller) => postsApi.getCommentReplies(commentId, { limit: 5, signal: controller?.signal }),
    [commentId],
  );
  if (!comment || vel.isPublic || !(comment.comments?.total || isAnswered)) return null;
  // `StoreHost.reply` finds the field for an answer through this data attribute, so both have to
  // change together.
  return (
    <div className="comment-replies" data-parent-comment-id={commentId}>
      <CommentSection
        apiCall={apiCall}
        parentId={commentId}
        parentType="comment"
        allowEmpty={isAnswered}
        {...options}
      />
    </div>
  );
});
