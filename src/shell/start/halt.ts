import type { ApiError } from '../../core/errors/ApiError';
import { vel } from '../../core/root/vel';

/** Keeps every page closed behind the error page. */
export function halt(error: ApiError = {}): void {
  vel._haltLoadErrorOrUpdate = error;
}
