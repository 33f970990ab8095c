import { api } from '../../core/api/api';
import { defaultOnError } from '../../toolkit/ui/failures';

/**
 * Ends the session of somebody who doesn't want to answer what the server asks. It would outlive a reload, and so keep
 * everybody else from signing in here, and also its user once the server has ended it.
 */
export function leaveSignIn(): void {
  void api.logout('left the sign-in').fail((error) => defaultOnError(error));
}
