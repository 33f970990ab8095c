import { i18n } from '../../core/texts/i18n';
import { leaveSignIn } from '../entrance/leaveSignIn';
import type { LoginButton } from './LoginView';

/** The way out of a view that asks a user for something. */
export function createLeaveLink(): LoginButton {
  return { asLink: true, cssClass: 'signin-link', text: i18n.get('recover.back'), action: leaveSignIn };
}
