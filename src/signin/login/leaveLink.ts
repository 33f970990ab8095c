import { api } from '../../core/api/api';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { LoginButton } from './LoginView';

/**
 * The way out of a view that asks a user for something. The session would outlive a reload, and so keep everybody else
 * from signing in here, and also its user once the server has ended it.
 */
export function createLeaveLink(): LoginButton {
  return {
    asLink: true,
    cssClass: 'signin-link',
    text: i18n.get('recover.back'),
    action: () => void api.logout('left the sign-in').fail((error) => defaultOnError(error)),
  };
}
