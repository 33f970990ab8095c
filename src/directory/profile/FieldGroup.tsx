/*
 * Draws one profile field with its label, icon and hint, and chooses by `isEditable` between a
 * control and plain text. The control is not steered by React: the typed text lives in the
 * element, whose `name` is the field's slug. `FieldControl` only steps in when the stored text
 * changes. `FieldText` shows the text, as a link where `getFieldLink` finds one.
 */
import {
  type FormEvent,
  type KeyboardEvent,
  type MouseEvent,
  type Ref,
  useId,
  useLayoutEffect,
  useRef,
} from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { resizeImage } from '../../toolkit/images/imageAddresses';
import { openLink } from '../../toolkit/links/openLink';
import { name } from '../../toolkit/names/names';
import { autogrowSimple } from '../../toolkit/ui/inputs';
import { getFieldLink } from './fieldLinks';
import { describeField, getFieldName, type ShownField, toLine } from './profileFields';
import type { Control } from './saveProfile';

interface FieldGroupProps {
  user: User;
  shown: ShownField;
}

/** One field of text with its label: to be changed by its owner, to be read by others. */
export function FieldGroup({ user, shown }: FieldGroupProps) {
  const { field, isEditable, place } = shown;
  const { slug } = field;
  const translate = useTranslate();
  const { title: fieldTitle, icon, image } = describeField(field);
  const picture = image?.original?.url;
  // Where it can't be changed, the whole name stands in the field of the first name.
  const isName = slug === 'firstName' && !isEditable;
  const title = isName ? translate('profile.systemField.name') : fieldTitle;
  // Only an editable email field has the hint, and not in sessions for which `isSimpleCodeUser` is
  // true.
  const hasHint = isEditable && field.format === 'email' && !authMgr.isSimpleCodeUser();
  const hintID = useId();
  // Ties the label to its control: `FieldControl` works out its id with the same function, and the
  // two must stay equal.
  const id = getFieldName(field);
  // Conditions may leave false or undefined in this list, which are filtered out before joining.
  const classes = [
    'input-group',
    isName ? 'fullName' : id,
    !isEditable && 'readonly',
    (icon || picture) && 'with-icon custom-icon',
    place,
  ];
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the label does it for keys.
    <div className={classes.filter(Boolean).join(' ')} onClick={isEditable ? focusControl : undefined}>
      <label className={hasHint ? 'title with-tooltip' : 'title'} htmlFor={isEditable ? id : undefined}>
        {hasHint ? <span className="text">{title}</span> : title}
      </label>
      {hasHint && <EmailHint id={hintID} />}
      {icon && <Icon char={icon} data-icon={icon} />}
      {!icon && picture && (
        <img className="vel-icon" src={resizeImage(picture, pictureSize)} alt="" aria-hidden="true" />
      )}
      {isEditable ? (
        <FieldControl shown={shown} describedBy={hasHint ? hintID : undefined} />
      ) : (
        <FieldText format={field.format} text={isName ? name(user) : shown.text} />
      )}
    </div>
  );
}

const pictureSize = { cMode: 'limit', width: 20, height: 20, adjustToRetina: true } as const;

function focusControl({ currentTarget, target }: MouseEvent): void {
  // The control takes its own clicks, and the help button keeps its focus; a click elsewhere in
  // the box, say on the icon, goes to the control.
  if ((target as Element).closest('input, textarea, .help')) return;
  currentTarget.querySelector<HTMLElement>('input, textarea')?.focus();
}

/** Says who sees the address. */
function EmailHint({ id }: { id: string }) {
  // The tooltip is used twice through its id: it names the button, which has only an icon, and it
  // describes the email control through `describedBy`.
  const translate = useTranslate();
  return (
    <button type="button" className="help tooltip-parent" aria-labelledby={id}>
      <Icon name="help" />
      <span id={id} className="tooltip" role="tooltip">
        {translate('profile.email-hint')}
      </span>
    </button>
  );
}

/**
 * From a field's format to the `inputMode` of its textarea; other formats, or none, get "text".
 * Phone numbers don't come here, as they have an input of their own.
 */
const keyboards: Record<string, 'email' | 'url'> = { email: 'email', uri: 'url' };

const grow = ({ currentTarget: target }: FormEvent) => autogrowSimple({ target });

function FieldControl({ shown, describedBy }: { shown: ShownField; describedBy?: string }) {
  const { slug, format } = shown.field;
  const control = useRef<Control>(null);
  // The text of the render before, by which the effect below can tell whether somebody has typed.
  const textBefore = useRef(shown.text);
  // What was changed elsewhere meanwhile stands here, too, unless somebody has typed something else.
  useLayoutEffect(() => {
    const { current: element } = control;
    // If "Sales" becomes "Support" in the record, an untouched field that holds "Sales" takes over
    // "Support", while one that holds "Sales East" stays as it is. The value is set by hand
    // because a changed `defaultValue` doesn't reach what the element shows reliably. Both sides
    // pass through `toLine`, so differences that it evens out don't count as typing.
    if (element && toLine(element.value) === toLine(textBefore.current)) element.value = shown.text;
    // Moves on even when the typed text was kept, so that the next change is compared with the
    // latest text.
    textBefore.current = shown.text;
  }, [shown.text]);
  // Shared by the input and the textarea, which is why the ref is cast to a type that suits both.
  const attributes = {
    ref: control as Ref<never>,
    id: getFieldName(shown.field),
    name: slug,
    defaultValue: shown.text,
    'aria-describedby': describedBy,
    'data-format': format,
    ...(appEnvironment.isIOS && { 'data-snap-ignore-onfocus': true }),
  };
  if (format === 'phone') return <input type="tel" {...attributes} />;
  const keyboard = keyboards[format ?? ''] ?? 'text';
  return <textarea rows={1} inputMode={keyboard} onInput={grow} onKeyDown={goOn} {...attributes} />;
}

/** Enter saves; on Android, whose keyboards offer "Next", it leads to the next field until the last one. */
function goOn(event: KeyboardEvent<HTMLTextAreaElement>): void {
  // Some languages choose their characters with Enter.
  if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
  // Otherwise the textarea would take a line break.
  event.preventDefault();
  const { form } = event.currentTarget;
  const fields = [...(form?.querySelectorAll<HTMLElement>('input, textarea') ?? [])];
  // With three fields on Android, Enter in the first leads to the second, while after the third
  // the index is past the end and gives undefined, so the form is sent as on other systems.
  const next = appEnvironment.isAndroid ? fields[fields.indexOf(event.currentTarget) + 1] : undefined;
  // Clicking the button sends the form as a person would, so its submit handlers run, which
  // `form.submit()` would skip.
  if (next) next.focus();
  else form?.querySelector<HTMLElement>('[type="submit"]')?.click();
}

function FieldText({ format, text }: { format?: string; text: string }) {
  const link = getFieldLink(format, text);
  if (!link) return <div className="input-readonly">{text}</div>;
  const open = (event: MouseEvent) => {
    // The page would open it once more.
    event.stopPropagation();
    openLink({ useDefault: link.useDefault }, event.nativeEvent);
  };
  // Phone links stay in this window, others open a new one; `rel` keeps the page opened there from
  // reaching back through `window.opener`.
  return (
    <a
      className={vel.touch ? 'input-readonly clickable' : 'input-readonly'}
      href={link.href}
      target={format === 'phone' ? undefined : '_blank'}
      rel="noopener noreferrer"
      onClick={open}
    >
      {text}
    </a>
  );
}
