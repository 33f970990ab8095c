import { vel } from '../root/vel';
import type { ApiError } from './ApiError';

/** Keeps every page closed behind the error page. */
export function halt(error?: ApiError): void {
  // What stands between client and server, such as a firewall, refuses without saying why.
  const isExplained = error && Object.keys(error).length > 0;
  vel._haltLoadErrorOrUpdate = isExplained ? error : { type: 'req-abort-server-down' };
}
