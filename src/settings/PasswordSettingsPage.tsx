/*
 * Checks, sends and reports a change of password from a form whose inputs are uncontrolled: their
 * values are read from the DOM on submit. `findMistake` stops incomplete input before a request is
 * made, `findRefused` assigns an error of the server to a field, and `complain` reports both
 * kinds. `isMaybeChanged` belongs to the module and not to the component, so a lost answer is
 * still remembered when the form is closed and opened again, until a change succeeds.
 */
import { type FormEvent, useRef } from 'react';
import { a11yUtil } from '../core/a11y/a11yUtil';
import { api } from '../core/api/api';
import { appEnvironment } from '../core/environment/appEnvironment';
import type { ApiError } from '../core/errors/ApiError';
import { zarn } from '../core/registry/zarn';
import { isAnswerLost, waitForAnswer } from '../core/requests/lostAnswer';
import { authMgr } from '../core/session/authMgr';
import { getGrowlAdapter } from '../core/slots/growlSlot';
import { useTranslate } from '../core/slots/i18nSlot';
import { Button } from '../toolkit/buttons/Button';
import { clearFieldError, showFieldError } from '../toolkit/forms/fieldError';
import { Icon } from '../toolkit/icons/Icon';
import { Loader } from '../toolkit/loader/Loader';
import { defaultOnError } from '../toolkit/ui/failures';
import { useAction } from '../toolkit/ui/useAction';
import { UserSettingsPage } from './UserSettingsPage';
import './passwordSettings.css';

/**
 * The order is binding: `findMistake`, `findRefused` and the request pick the inputs by position,
 * as current, new and repeated password. The ids also serve to find the inputs in the form.
 */
const fields = [
  {
    id: 'current_password',
    label: 'settings-password.placeholder.old-password',
    hint: 'settings-password.reset-hint',
    autoComplete: 'current-password',
  },
  { id: 'new_password', label: 'settings-password.placeholder1', autoComplete: 'new-password' },
  { id: 'confirm_new_password', label: 'settings-password.placeholder2', autoComplete: 'new-password' },
];

/** What is wrong with the first field that is, before anything is sent. */
function findMistake(inputs: HTMLInputElement[]): [type: string, input: HTMLInputElement] | undefined {
  // The checks follow the order of the fields and end at the first mistake, so one message appears
  // at a time. With "old", "abc" and "abd" the first two pass and the third field is reported.
  // Rules for what makes a good password are not tested here.
  const [current, next, repeated] = inputs;
  if (!current.value) return ['signup.old-password-input', current];
  if (!next.value) return ['signup.password-input', next];
  if (repeated.value !== next.value) return ['signup.password-confirm-input', repeated];
  return undefined;
}

/** The field that the server has refused, if it was one. */
function findRefused({ type, identifier }: ApiError, [current, next]: HTMLInputElement[]) {
  // A failed login means that the current password was refused. Errors that match neither case
  // belong to no field, so `complain` shows them without marking an input.
  if (type === 'LoginFailedException') return current;
  return identifier === 40002 ? next : undefined;
}

/** Whether nobody knows if the server has changed the password, for its answer was lost. */
let isMaybeChanged = false;

function PasswordChangeForm() {
  const translate = useTranslate();
  const form = useRef<HTMLFormElement>(null);

  const [isLoading, change] = useAction(async () => {
    // `namedItem` looks for ids as well as names, which is needed because the inputs have only
    // ids.
    const inputs = fields.map(({ id }) => form.current?.elements.namedItem(id) as HTMLInputElement);
    // Marks of the previous attempt have to go first, or a field that is now correct would still
    // look wrong.
    clearFieldError(...inputs);
    const complain = (error: ApiError, input?: HTMLInputElement) => {
      defaultOnError(error);
      if (!input) return;
      showFieldError(error, input);
      a11yUtil.attemptFocus(input);
    };
    const mistake = findMistake(inputs);
    // Returning here ends the action before the request, so the typed values stay in the form for
    // correction.
    if (mistake) return complain({ type: mistake[0] }, mistake[1]);
    try {
      // The repeated password is not sent; it serves only for the comparison above.
      await waitForAnswer(api.updateCredentials({ oldPassword: inputs[0].value, password: inputs[1].value }));
    } catch (failure) {
      const error = failure as ApiError;
      const refused = findRefused(error, inputs);
      // Once set, the flag survives further failures. Suppose the first answer is lost although
      // the server has changed the password: a second try with the old password is then refused as
      // a failed login, and the user reads that the password may have changed already, not just
      // that it is wrong. The flag must be updated before `isExplained` is worked out.
      isMaybeChanged ||= isAnswerLost(error);
      const isExplained = isMaybeChanged && refused === inputs[0];
      return complain(isExplained ? { type: 'settings-password.maybe-changed' } : error, refused);
    }
    // A confirmed change ends the doubt, so a later refusal of the current password is again
    // reported as what it is.
    isMaybeChanged = false;
    getGrowlAdapter().show(translate('settings-password.done'), { type: 'success' });
    // As the inputs are uncontrolled, emptying them in the DOM is enough; no state has to follow.
    for (const input of inputs) input.value = '';
  });
  const submit = (event: FormEvent) => {
    // Without this the browser would post the form itself and load a new page.
    event.preventDefault();
    void change();
  };

  return (
    <form ref={form} method="post" className="ma-list settings-group" onSubmit={submit} noValidate>
      <h2>{translate('settings-password.title')}</h2>
      {/* Tells password managers whose password it is. */}
      <input type="text" autoComplete="username" defaultValue={authMgr.getUserName()} hidden />
      {fields.map(({ id, label, hint, autoComplete }) => (
        <div key={id} className="item">
          <label htmlFor={id}>{translate(label)}</label>
          <div className="input-group with-icon">
            <Icon name="key" />
            <input
              id={id}
              type="password"
              autoComplete={autoComplete}
              aria-describedby={hint && `${id}_hint`}
              {...(appEnvironment.isIOS && { 'data-snap-ignore-onfocus': true })}
            />
          </div>
          {hint && (
            <p id={`${id}_hint`} className="hint">
              {translate(hint)}
            </p>
          )}
        </div>
      ))}
      <div className="item">
        <Button
          type="submit"
          disabled={isLoading}
          text={
            <>
              {isLoading && (
                <Loader
                  className="password-reset-action-loader"
                  spinOptions={{ radius: 2, length: 3, lines: 9 }}
                />
              )}
              {translate(isLoading ? 'settings-password.loading' : 'settings-password.submit')}
            </>
          }
        />
      </div>
    </form>
  );
}

/** Lets people change their password. */
class PasswordSettingsPage extends UserSettingsPage {
  protected override readonly titleKey = 'settings-password.title';

  override render() {
    return <PasswordChangeForm />;
  }
}

export const passwordSettings = new PasswordSettingsPage('settings-password');

declare module '../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.settings.password': PasswordSettingsPage;
  }
}
// Deploys the exported instance, so the registry and direct importers get the same page.
zarn.deploy('vel.ui.settings.password', () => passwordSettings);
