import { Loader } from '../../toolkit/loader/Loader';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import './notificationEntry.css';

/** Keeps the place of a notification that is on its way. */
export function NotificationLoadingRow() {
  return (
    <div className={`${NotificationCenterConstants.ENTRY_CLASS} loading`}>
      <span className="notification-picture">
        <Loader />
      </span>
      <i />
      <i />
      <i />
    </div>
  );
}
