import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { watchSidewaysDrags } from '../../core/navigation/watchSidewaysDrags';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import './swipeToMark.css';

interface SwipeToMarkProps {
  isRead: boolean;
  isMarking: boolean;
  onMark: () => void;
  children: ReactNode;
}

/** Pixels that a row follows the finger, and from which on it is marked. */
const MAX_MOVE = 160;
const THRESHOLD = 80;

/** A row that fingers push to the right to mark it as read or unread. */
export function SwipeToMark({ isRead, isMarking, onMark, children }: SwipeToMarkProps) {
  const translate = useTranslate();
  const frame = useRef<HTMLDivElement>(null);
  const latest = useRef({ isMarking, onMark });
  latest.current = { isMarking, onMark };

  useLayoutEffect(() => {
    const element = frame.current as HTMLElement;
    const place = (distance: number) => {
      const move = Math.min(Math.max(distance, 0), MAX_MOVE);
      element.classList.toggle('is-dragged', move > 0);
      element.style.setProperty('--move', `${move}px`);
    };
    return watchSidewaysDrags(element, {
      canStart: () => !latest.current.isMarking,
      onStart: () => {},
      onMove: place,
      onEnd: (distance, speed) => {
        place(0);
        // There is no speed when the browser has taken the gesture over, to scroll.
        if (speed !== undefined && distance > THRESHOLD) latest.current.onMark();
      },
    });
  }, []);

  return (
    <div ref={frame} className="swipe-to-mark" data-snap-ignore="true">
      <span className="swipe-hint" aria-hidden>
        <Icon name={isRead ? 'mail' : 'checkmark'} />
        {translate(
          isRead
            ? 'notifications.entry.mark-as-unread.hint.mobile'
            : 'notifications.entry.mark-as-read.hint.mobile',
        )}
      </span>
      {children}
    </div>
  );
}
