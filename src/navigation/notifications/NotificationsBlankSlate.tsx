/*
 * Draws a fixed placeholder for an empty list: a bell whose count badge has no text, above a
 * heading and a subheading that `translate` looks up anew at each render.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import './notificationsBlankSlate.css';

/** Says that there are no notifications yet. */
export function NotificationsBlankSlate() {
  const translate = useTranslate();
  return (
    <div className="notifications-blank-slate">
      <Icon className="notifications-bell" char={NotificationCenterConstants.BELL_GLYPH}>
        <span className="unread-count" />
      </Icon>
      <h2>{translate('notifications.blank-slate.heading')}</h2>
      <p>{translate('notifications.blank-slate.subheading')}</p>
    </div>
  );
}
