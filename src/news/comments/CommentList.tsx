/*
 * Renders a thread from its observable state and calls itself for the replies, each of which is a
 * thread of its own. Ascending lists have the button for more and the spinner above the comments,
 * others below. Pressing that button remembers the current comments, and a layout effect later
 * compares them with the new state to decide where the keyboard focus goes.
 */
import { Fragment, useLayoutEffect, useRef } from 'react';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useObservableValue } from '../../core/slots/ObservableValue';
import { Loader } from '../../toolkit/loader/Loader';
import { CommentEntry } from './CommentEntry';
import { CommentForm } from './CommentForm';
import type { CommentThread } from './CommentThread';
import { loadMore } from './loadComments';

/** The comments of a list with their replies, the way to more of them, and the form for a new one. */
export function CommentList({ thread }: { thread: CommentThread }) {
  const translate = useTranslate();
  const { options, isAscending } = thread;
  const [{ comments, replies, isLoading, offersMore, isEmpty, deletedIDs }] = useObservableValue(
    thread.state,
  );
  const list = useRef<HTMLDivElement>(null);
  const moreButtonRef = useRef<HTMLButtonElement>(null);
  /** The comments before the button for more was pressed. It disappears while it works, and takes the focus with it. */
  const before = useRef<typeof comments>(null);

  // Runs after comments or offersMore change, but acts only after a press. While loading hides the
  // button, the comments are the same array and offersMore is false, so it keeps waiting. A new
  // array means that comments came; the same array with offersMore true again means that none did.
  useLayoutEffect(() => {
    const haveCome = comments !== before.current;
    if (!before.current || !(haveCome || offersMore)) return;
    // Cleared before the focus is checked, so one press moves the focus once at most, even if the
    // reader has gone elsewhere.
    before.current = null;
    // Who has begun to write a comment goes on writing.
    if (![document.body, moreButtonRef.current].includes(document.activeElement as HTMLElement)) return;
    // The first comment in the list takes the focus if some came, otherwise the button that is
    // back.
    const next = haveCome ? list.current?.querySelector<HTMLElement>('.comment') : moreButtonRef.current;
    next?.focus({ preventScroll: true });
  }, [comments, offersMore]);

  const mayWrite = options.showComposeForm && authMgr.hasRight('CREATE', options.rights ?? []);
  // An ascending reply thread gives 'replies.load-older', a descending main list 'load-more'.
  const kind = `${options.isReplyThread ? 'replies.' : ''}${isAscending ? 'load-older' : 'load-more'}`;
  const moreButton = options.showLoadMoreButton && (
    <button
      ref={moreButtonRef}
      type="button"
      className="load-more light"
      // Owners that hide the button do it this way too.
      style={{ display: offersMore ? undefined : 'none' }}
      onClick={({ currentTarget }) => {
        // Must be noted before loadMore starts, as the effect tells old from new by comparing with
        // this array.
        before.current = comments;
        void loadMore(thread, currentTarget);
      }}
    >
      {translate(`rendering.comments.${kind}`)}
    </button>
  );
  const spinner = isLoading && <Loader asRelative className="comments-loader" />;

  return (
    <>
      {options.showHeadline && <h2>{options.showHeadline}</h2>}
      {isAscending && moreButton}
      <div className="comments-list" ref={list}>
        {isAscending && spinner}
        {options.showBlankSlate && isEmpty && <p className="blank-slate">{options.showBlankSlate}</p>}
        {comments.map((comment) => {
          // A deleted comment that is still listed keeps its entry but loses its replies. Without
          // a reply thread the nesting ends here.
          const answers = deletedIDs.has(comment.id) ? undefined : replies.get(comment.id);
          return (
            <Fragment key={comment.id}>
              <CommentEntry comment={comment} thread={thread} />
              {answers && (
                <div className="comment-replies">
                  <section className="comments-section sort-asc">
                    <CommentList thread={answers} />
                  </section>
                </div>
              )}
            </Fragment>
          );
        })}
        {!isAscending && spinner}
      </div>
      {!isAscending && moreButton}
      {mayWrite && <CommentForm thread={thread} />}
    </>
  );
}
