import type { NotificationPage } from '../../records/notification';
import { path } from '../path';
import { RestClient } from '../RestClient';

/** Reads the notification centre’s entries and marks them. Who calls decides what a failure means to the user. */
class NotificationInboxApi extends RestClient {
  constructor() {
    super({ pathPrefix: '/api/notifications' });
  }

  /** One page of entries, newest first in the given order. */
  inbox(queryParams: {
    cursor?: string;
    limit?: number;
    orderBy: 'created' | 'updated';
  }): Promise<NotificationPage> {
    return this.get({ queryParams });
  }

  markAsRead(id: string): Promise<void> {
    return this.put({ endpoint: path`/${id}/read` });
  }

  markAsUnread(id: string): Promise<void> {
    return this.delete({ endpoint: path`/${id}/read` });
  }

  /** Marks everything up to the newest entry as seen. */
  markAsSeen(newestId: string): Promise<void> {
    return this.put({ endpoint: '/seen', body: { newestId } });
  }
}

export const notificationInboxApi = new NotificationInboxApi();
