import { useLayoutEffect, useRef } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { usePagesBefore } from '../../toolkit/lists/usePagesBefore';
import { SmallLoader } from './SmallLoader';

interface LoadMoreButtonProps {
  /** The post, the comment or the person whose comments are listed. */
  listID: string;
  /** In place of the usual text. */
  text?: string;
  /** The list holds answers to a comment. */
  isReplies?: boolean;
  /** The list ends with its newest comment, so that more of them come above. */
  isAscending: boolean;
  /** Otherwise the button is out of sight. */
  isOffered: boolean;
  /** More comments are on their way. */
  isLoading?: boolean;
  /** How many comments are shown. */
  count: number;
  onPress: (button: HTMLButtonElement) => void;
}

/** Brings more comments, and leads the keyboard on to the first of them. */
export function LoadMoreButton(props: LoadMoreButtonProps) {
  const { listID, text, isReplies, isAscending, isOffered, isLoading, count, onPress } = props;
  const translate = useTranslate();
  const button = useRef<HTMLButtonElement>(null);
  const loadMore = () => button.current && onPress(button.current);
  const noteMore = usePagesBefore(listID, isOffered && !isLoading, loadMore);
  /** How many comments there were when the button was pressed. It may disappear then, and take the focus with it. */
  const countBefore = useRef<number>(undefined);
  useLayoutEffect(() => {
    const { current: before } = countBefore;
    if (before === undefined || isLoading || !(count > before || isOffered)) return;
    countBefore.current = undefined;
    // Who has begun to write a comment goes on writing.
    if (document.activeElement !== document.body && document.activeElement !== button.current) return;
    const comments = button.current?.parentElement?.querySelectorAll<HTMLElement>(
      ':scope > .comments-list > .comment',
    );
    const next = count > before ? comments?.[isAscending ? 0 : before] : button.current;
    next?.focus({ preventScroll: true });
  }, [count, isAscending, isOffered, isLoading]);

  const kind = `${isReplies ? 'replies.' : ''}${isAscending ? 'load-older' : 'load-more'}`;
  return (
    <button
      ref={button}
      type="button"
      className="load-more light"
      // The owner of a classic list gets the button and may hide it in the same way.
      style={{ display: isOffered ? undefined : 'none' }}
      aria-disabled={isLoading}
      onClick={() => {
        countBefore.current = count;
        if (!isLoading) noteMore();
        loadMore();
      }}
    >
      {isLoading && <SmallLoader />}
      {text ?? translate(`rendering.comments.${kind}`)}
    </button>
  );
}
