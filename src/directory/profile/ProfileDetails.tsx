/*
 * Lays out a person's fields and, where a text field may be edited, wraps them in a form that
 * saves them. The form leaves the inputs to the browser: saving reads them from the DOM, cleans
 * and checks them, and sends what getChanges finds. Afterwards the stored values are read back
 * from the session into those fields that nobody has touched since. Refusals, whether found here
 * or by the server, end up at the field concerned through the same function.
 */
import { type FormEvent, type ReactNode, useLayoutEffect, useRef } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { blur } from '../../core/dom/blur';
import type { ApiError } from '../../core/errors/ApiError';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { useTranslate } from '../../core/slots/i18nSlot';
import { clearFieldError, showFieldError } from '../../toolkit/forms/fieldError';
import { keepFields } from '../../toolkit/forms/keepFields';
import { defaultOnError } from '../../toolkit/ui/failures';
import { autogrowSimple, highlight } from '../../toolkit/ui/inputs';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { ChatButton } from './ChatButton';
import { FieldGroup } from './FieldGroup';
import { PictureField } from './PictureField';
import { getShownFields, readField, toLine } from './profileFields';
import { type Control, explainRefusal, findMistake, getChanges, saveProfile } from './saveProfile';

interface ProfileDetailsProps {
  user: User;
  isMyself: boolean;
}

/** Picture, name and fields of one person; on the own profile, those that may be changed are a form. */
export function ProfileDetails({ user, isMyself }: ProfileDetailsProps) {
  const fields = getShownFields(user, isMyself);
  const className = `information ${isMyself ? 'myself' : 'other-user'}`;
  const content = (
    <>
      {fields.map((shown) =>
        shown.field.type === 'image' ? (
          <PictureField key={shown.field.slug} user={user} isEditable={shown.isEditable} />
        ) : (
          <FieldGroup key={shown.field.slug} user={user} shown={shown} />
        ),
      )}
      <ChatButton user={user} />
    </>
  );
  // The picture alone doesn't make a form, for it is changed through its own menu and would leave
  // a save button with nothing to do.
  const isForm = fields.some(({ field, isEditable }) => isEditable && field.type === 'string');
  return isForm ? (
    <ProfileForm className={className}>{content}</ProfileForm>
  ) : (
    <div className={className}>{content}</div>
  );
}

const getControls = (form: HTMLFormElement) => [...form.querySelectorAll<Control>('input, textarea')];

/** Keeps the fields as high as what stands in them, whatever the width of the page. */
function fitHeights(form: HTMLFormElement): void {
  for (const target of form.querySelectorAll('textarea')) autogrowSimple({ target });
}

/** The server may have tidied what it was sent, such as a phone number. What people have typed meanwhile stays. */
function showStored(controls: Control[], sent: string[]): void {
  // Read after the save has finished, so that this is the session's record as it stands then.
  const user = authMgr.getUser();
  for (const [index, control] of controls.entries()) {
    // If '0561-12' was sent and still stands there, it becomes the stored '+49 561 12'; if 'Clerk'
    // was sent and 'Cook' typed since, 'Cook' stays.
    if (user && control.value === sent[index]) control.value = readField(user, control.name);
  }
}

function ProfileForm({ className, children }: { className: string; children: ReactNode }) {
  const translate = useTranslate();
  const form = useRef<HTMLFormElement>(null);
  const button = useRef<HTMLButtonElement>(null);

  useLayoutEffect(() => {
    const { current: element } = form;
    if (!element) return;
    let frame = 0;
    // Fitting changes the height of the form and so would trigger the observer from within itself.
    // Waiting for the next frame avoids that loop, and cancelling the last request turns several
    // resizes into one fitting.
    const observer = new ResizeObserver(() => {
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(() => fitHeights(element));
    });
    observer.observe(element);
    const endKeeping = keepFields('profile', element);
    return () => {
      endKeeping();
      observer.disconnect();
      // A frame that is still pending would otherwise measure a form that has left the page.
      cancelAnimationFrame(frame);
    };
  }, []);

  // Reports the error in general first, then marks, explains and focuses the field. Without a
  // field, the general report is all there is.
  const complain = (control: Control | undefined, error: ApiError | string) => {
    defaultOnError(error);
    if (!control) return;
    // The group around the field is highlighted, or the field itself if it has none.
    highlight(control.closest('.input-group') ?? control);
    showFieldError(error, control);
    a11yUtil.attemptFocus(control);
  };

  const save = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    // React clears currentTarget once the handler has returned to it, which happens at the first
    // await, so the form is kept here.
    const element = event.currentTarget;
    const controls = getControls(element);
    if (vel.touch) blur();
    // Marks from an earlier attempt go first, or a corrected field would still look wrong.
    clearFieldError(...controls);
    for (const control of controls) control.value = toLine(control.value);
    fitHeights(element);
    // Taken after the texts were cleaned and before the request: showStored compares with these to
    // tell what was typed meanwhile.
    const sent = controls.map(({ value }) => value);
    const changes = getChanges(controls);
    for (const control of controls) {
      // The first mistake in the order of the page ends the attempt, so one field at a time is
      // complained about and nothing is sent.
      const mistake = findMistake(control, changes);
      if (mistake) return complain(control, mistake);
    }
    // A false result means that the button didn't go into loading, and then nothing is sent.
    if (!setBtnLoading(button.current, true, translate('profile.info.loading'), true)) return;
    try {
      await saveProfile({ profile: changes });
      showStored(controls, sent);
      fitHeights(element);
      getGrowlAdapter().show(translate('profile.info.done'), { type: 'success' });
    } catch (error) {
      const refusal = explainRefusal(error as ApiError, changes);
      // A refusal that names no field, or one that isn't in the form, finds no control here; the
      // error is then reported without marking anything.
      const refused = controls.find(({ name }) => name === refusal?.slug);
      complain(refused, refusal?.reason ?? (error as ApiError));
    } finally {
      // This comes after complain, so a field that was focused there keeps the focus, and the
      // button takes it just when nothing else has.
      setBtnLoading(button.current, false);
      // The button has lost the focus while it was loading. A field with a mistake may have it by now.
      if (document.activeElement === document.body) button.current?.focus();
    }
  };

  return (
    <form ref={form} className={className} noValidate onSubmit={save}>
      {children}
      <button ref={button} type="submit" className="button">
        {translate('profile.info.save')}
      </button>
    </form>
  );
}
