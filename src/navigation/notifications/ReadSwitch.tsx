import type { KeyboardEvent, MouseEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { useTranslate } from '../../core/slots/i18nSlot';
import './readSwitch.css';

interface ReadSwitchProps {
  isRead: boolean;
  /** The tooltip has no room above the first row. */
  isFirst: boolean;
  onToggle: () => void;
}

/** Marks a notification as read or unread. */
export function ReadSwitch({ isRead, isFirst, onToggle }: ReadSwitchProps) {
  const translate = useTranslate();
  const label = translate(
    isRead
      ? 'notifications.entry.mark-as-unread.hint.desktop'
      : 'notifications.entry.mark-as-read.hint.desktop',
  );
  const toggle = (event: KeyboardEvent<HTMLElement> | MouseEvent<HTMLElement>) => {
    if (!a11yUtil.isTriggerEvent(event)) return;
    // The switch lies on the row, which would open.
    event.preventDefault();
    event.stopPropagation();
    if (event.detail) event.currentTarget.blur();
    onToggle();
  };
  return (
    <span
      className="read-switch tooltip-trigger"
      role="switch"
      aria-checked={!isRead}
      aria-label={label}
      tabIndex={0}
      onClick={toggle}
      onKeyDown={toggle}
    >
      <span className={isFirst ? 'tooltip below' : 'tooltip'} aria-hidden>
        {label}
      </span>
    </span>
  );
}
