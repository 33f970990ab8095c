import { useLayoutEffect, useRef } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';

interface LoadMoreButtonProps {
  /** The list holds answers to a comment. */
  isReplies?: boolean;
  /** The list ends with its newest comment, so that more of them come above. */
  isAscending: boolean;
  /** Otherwise the button is out of sight: there are no more, or they are on their way. */
  isOffered: boolean;
  /** How many comments are shown. */
  count: number;
  onPress: (button: HTMLButtonElement) => void;
}

/** Brings more comments, and leads the keyboard on to the first of them. */
export function LoadMoreButton({ isReplies, isAscending, isOffered, count, onPress }: LoadMoreButtonProps) {
  const translate = useTranslate();
  const button = useRef<HTMLButtonElement>(null);
  /** How many comments there were when the button was pressed. It disappears then, and takes the focus with it. */
  const countBefore = useRef<number>(undefined);
  useLayoutEffect(() => {
    const { current: before } = countBefore;
    if (before === undefined || !(count > before || isOffered)) return;
    countBefore.current = undefined;
    // Who has begun to write a comment goes on writing.
    if (document.activeElement !== document.body && document.activeElement !== button.current) return;
    const comments = button.current?.parentElement?.querySelectorAll<HTMLElement>(
      ':scope > .comments-list > .comment',
    );
    const next = count > before ? comments?.[isAscending ? 0 : before] : button.current;
    next?.focus({ preventScroll: true });
  }, [count, isAscending, isOffered]);

  const kind = `${isReplies ? 'replies.' : ''}${isAscending ? 'load-older' : 'load-more'}`;
  return (
    <button
      ref={button}
      type="button"
      className="load-more light"
      // Owners that hide the button do it this way too.
      style={{ display: isOffered ? undefined : 'none' }}
      onClick={({ currentTarget }) => {
        countBefore.current = count;
        onPress(currentTarget);
      }}
    >
      {translate(`rendering.comments.${kind}`)}
    </button>
  );
}
