import type { PendingUser } from '../../core/api/account';
import { featureFlags } from '../../core/environment/featureFlags';
import { storageMgr } from '../../core/storage/storageMgr';
import type { LoginField } from '../entrance/LoginField';
import type { LoginView, ViewName } from './LoginView';

const stored = (key: string) => storageMgr.getItem<string>(key) ?? '';

/** Puts into a view's fields what is known already, and empties what must be typed anew. */
export function prefill(
  { name, fields }: LoginView,
  previous: LoginView | undefined,
  views: { [Name in ViewName]?: LoginView },
): void {
  const input = (field: string) => fields[field].input;
  const isShared = featureFlags.has('preview_signin_rework_complete_profile');
  switch (name) {
    case 'login_reset':
      input('email').value ||= views.login?.fields.email?.input.value || stored('login_email');
      if (isShared) input('email').value = '';
      break;
    case 'login':
      input('email').value ||= stored('login_email');
      break;
    case 'signup_email_verify':
      if (previous?.name === 'signup_email') {
        // A link in an e-mail may have filled the fields in before.
        fields.email.fixValue(stored('login_email'));
        input('code').value = '';
      } else if (input('email').readOnly) input('email').value = stored('login_email');
      break;
    case 'signin':
      input('identifier').value = isShared ? '' : input('identifier').value || stored('signin_identifier');
      input('secret').value = '';
      break;
    case 'recover':
      input('identifier').value ||= previous?.fields.identifier?.input.value || stored('signin_identifier');
      input('recoveryCode').value = '';
      break;
    case 'change_password':
      input('password').value = '';
      break;
    case 'signup_profile':
      prefillProfile(fields);
  }
}

function prefillProfile(fields: LoginView['fields']): void {
  const user = storageMgr.getItem<PendingUser>('login_user');
  fix(fields.firstname, user?.firstName);
  fix(fields.lastname, user?.lastName);
  fix(fields.email, user?.credentials?.email);
}

/** Shows what the server knows of the new user; what it knew of another one goes. */
function fix(field: LoginField, value?: string): void {
  if (value) field.fixValue(value);
  else if (field.input.readOnly) {
    field.releaseValue();
    field.input.value = '';
  }
}
