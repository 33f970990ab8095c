/*
 * Invites colleagues by e-mail, from addresses typed into a form or from a contact in the phone's
 * address book. Both ways end in recommend(), which tracks the attempt, sends the request and
 * shows a success message. It throws on failure and leaves the report to its caller: the form
 * shows the error at its field, while the picker passes it on through useAction. useAction also
 * supplies the running state that locks the controls meanwhile.
 */
import { type FormEvent, useLayoutEffect, useRef } from 'react';
import { api } from '../../core/api/api';
import { bridge } from '../../core/bridge/bridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import { zarn } from '../../core/registry/zarn';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { Button } from '../../toolkit/buttons/Button';
import { clearFieldError, showFieldError } from '../../toolkit/forms/fieldError';
import { keepFields } from '../../toolkit/forms/keepFields';
import { emailValidation } from '../../toolkit/links/linkPatterns';
import { Loader } from '../../toolkit/loader/Loader';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { highlight } from '../../toolkit/ui/inputs';
import { useAction } from '../../toolkit/ui/useAction';
import './recommendPage.css';

async function recommend(emails: string[], quantity: number | string, source: string): Promise<void> {
  // Tracked before the request goes out, so failed attempts count as well.
  ActivityTracker.trackActivity(ActivityTracker.EVENTS.RECOMMEND, { quantity, source });
  // A lost answer doesn't tell whether the server acted, so it becomes an error of type
  // 'maybe-invited'. Other errors pass through unchanged and the success message below is skipped.
  await waitForAnswer(api.recommend(emails)).catch((error) => {
    // Nobody can look whether an invitation has gone out.
    throw isAnswerLost(error) ? { type: 'maybe-invited' } : error;
  });
  // One address uses the text recommend.email.done.single; three use recommend.email.done with 3
  // as the parameter.
  const text = i18n.get(`recommend.email.done${emails.length === 1 ? '.single' : ''}`, emails.length);
  getGrowlAdapter().show(text, { type: 'success' });
}

/** Lets the user pick a colleague from the phone's address book. */
async function recommendContact(): Promise<void> {
  // Declared outside the try block so that only failures of the address book are caught there. A
  // failed invitation further down is not reported as a contact problem.
  let emails: { type?: string; value: string }[] | undefined;
  try {
    const contact = await bridge.pickContact();
    if (!contact) return defaultOnError(i18n.get('recommend.connect.contacts.error'));
    emails = contact.emails;
  } catch (failure) {
    const { type, message = '' } = failure as ApiError;
    // The user has closed the address book.
    if (type === 'EXPECTED_FAILURE') return;
    return defaultOnError(`${i18n.get('recommend.connect.contacts.error')} ${message}`);
  }
  // A work address wins whatever the case of its type: from HOME a and Work b, b is taken. Without
  // one the first address serves, and an empty or absent list gives undefined.
  const address = emails?.find(({ type }) => type?.toUpperCase() === 'WORK') ?? emails?.[0];
  if (!address) return defaultOnError(i18n.get('recommend.connect.contacts.error-email'));
  await recommend([address.value], '1', 'contacts');
}

function ContactPicker() {
  const translate = useTranslate();
  const [isRunning, pick] = useAction(recommendContact);
  // The picker also appears in the second shell, where vel.native may be unset; the text then does
  // without '.phone'.
  const key = `recommend.connect.contacts${vel.native ? '.phone' : ''}`;
  return (
    <section>
      <h2>{translate('recommend.connect')}</h2>
      <Button
        className="recommend-connect contacts light"
        flavorLight
        text={translate(key)}
        disabled={isRunning}
        onClick={pick}
      />
      {isRunning && <Loader />}
    </section>
  );
}

function EmailForm() {
  const translate = useTranslate();
  const input = useRef<HTMLInputElement>(null);
  const group = useRef<HTMLFormElement>(null);

  // A layout effect runs once the form is in the DOM, so the ref is filled, and before the browser
  // paints. What keepFields returns becomes the cleanup.
  useLayoutEffect(() => keepFields('recommend', group.current as HTMLFormElement), []);

  // Marks the group, puts the error at the field and reports it generally. The refs are null once
  // the form is gone, so a late failure then ends silently.
  const complain = (error: ApiError | string) => {
    if (!input.current || !group.current) return;
    highlight(group.current);
    showFieldError(error, input.current);
    defaultOnError(error);
  };
  const [isRunning, send] = useAction(async () => {
    const field = input.current as HTMLInputElement;
    // Chinese keyboards write a comma of their own.
    const emails = field.value.split(/[,，]/);
    clearFieldError(field);
    // One bad address stops the whole list and nothing is sent. The parts aren't trimmed, and a
    // trailing comma leaves an empty last part that is tested like the others.
    if (!emails.every((email) => emailValidation.test(email))) {
      return complain(translate(`recommend.email.error${emails.length === 1 ? '.single' : ''}`));
    }
    try {
      await recommend(emails, emails.length, 'input');
      // Emptied only after success, so that the user keeps the addresses when something fails.
      field.value = '';
    } catch (error) {
      complain(error as ApiError);
    }
  });
  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and leave the page.
    event.preventDefault();
    if (input.current?.value) void send();
    else if (group.current) highlight(group.current);
  };

  return (
    <section>
      <h2 id="recommend-email">{translate('recommend.email')}</h2>
      <form ref={group} className="input-group email with-icon with-button" onSubmit={submit} noValidate>
        <input
          ref={input}
          type="text"
          name="emails"
          inputMode="email"
          autoCapitalize="off"
          aria-labelledby="recommend-email"
          placeholder={translate('recommend.email.placeholder')}
          readOnly={isRunning}
          {...(appEnvironment.isIOS && { 'data-snap-ignore-onfocus': true })}
        />
        <Button
          type="submit"
          disabled={isRunning}
          text={isRunning ? <Loader /> : translate('recommend.email.button')}
        />
      </form>
      <p className="hint">{translate('recommend.email.hint')}</p>
    </section>
  );
}

/** Lets people invite their colleagues to the app. */
class RecommendPage extends ComponentPage {
  protected override readonly titleKey = 'recommend.title';

  override render() {
    return (
      <>
        {(vel.native === 'ios' || bridge.isSecondShell) && <ContactPicker />}
        <EmailForm />
      </>
    );
  }
}

export const recommendPage = new RecommendPage('recommend');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.recommend': RecommendPage;
  }
}
zarn.deploy('vel.ui.recommend', () => recommendPage);
