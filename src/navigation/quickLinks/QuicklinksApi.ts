import type { MenuNode } from '../../core/records/menu';
import { ApiClient } from '../../core/requests/ApiClient';

/** Reads the entries that the branch has chosen for the header. */
export class QuicklinksApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/quicklinks' });
  }

  getQuicklinks(signal?: AbortSignal): Promise<{ data?: MenuNode[] }> {
    // Nobody waits for them, so nobody needs to hear of a failure.
    return this.get({ endpoint: '/', signal, disableDefaultErrorHandling: true });
  }
}
