/*
 * Turns the fields of a link into inputs and registers them in the page's fieldsByViewID, from
 * which submitting and followed links read them back. planFields decides, from what page.params
 * holds for the view, which fields show and whether they are disabled or required. The view's map
 * must exist beforehand, or a field is drawn without being registered.
 */
import type { OnboardingField, OnboardingLink } from '../../core/records/onboarding';
import { i18n } from '../../core/texts/i18n';
import { isPostedByBrowser } from '../../toolkit/ui/publicLogin';
import { isEmailField } from '../entrance/demandedFields';
import { FloatingLabelField } from './FloatingLabelField';
import { type PlannedField, planFields } from './planFields';
import type { SigninHost } from './SigninHost';
import { getFieldTexts } from './viewTexts';

const icons = new Map([
  ['identifier', 'person'],
  ['firstName', 'person'],
  ['userName', 'person'],
  ['secret', 'password'],
]);

/** What password managers and browsers may fill in. */
const autocomplete = new Map([
  ['identifier', 'username'],
  ['userName', 'username'],
  ['firstName', 'given-name'],
  ['lastName', 'family-name'],
  ['recoveryCode', 'one-time-code'],
  ['slug', 'off'],
]);

/** Fills a form with the fields of its link. */
export function _renderFields(
  page: SigninHost,
  link: OnboardingLink,
  form: HTMLElement,
  viewID: string,
): FloatingLabelField[] {
  const planned = planFields(viewID, link.form ?? [], page.params[viewID]);
  return planned.map((field) => _renderField(page, field, form, viewID));
}

function _renderField(
  { params, fieldsByViewID }: SigninHost,
  { field, disabled, required }: PlannedField,
  form: HTMLElement,
  viewID: string,
): FloatingLabelField {
  const { id, format } = field;
  // The server's value wins over one from an earlier step or a link; an empty string falls through
  // to the next.
  const value = field.value || params[viewID]?.[id] || '';
  const rendered = new FloatingLabelField(
    {
      ...getFieldTexts(field, viewID, required),
      icon: _getIcon(field),
      revealable: format === 'password',
      slug: id,
      type: format,
      value,
      disabled,
      required,
      hidden: id === 'slug' && Boolean(value),
      preventCorrections: id === 'identifier' || id === 'userName',
      fieldParams: { autocomplete: getAutocomplete(id, viewID) },
    },
    form,
  );
  // Browsers leave out what is disabled when they post a form themselves.
  if (disabled && isPostedByBrowser({ id: viewID }, params)) _createHiddenField(id, value, form);
  // The map keeps the order of the form, on which getWrongFields relies when it marks the last
  // editable field.
  fieldsByViewID.get(viewID)?.set(id, rendered);
  return rendered;
}

export function _createHiddenField(name: string, value: string, form: HTMLElement): void {
  const input = document.createElement('input');
  Object.assign(input, { type: 'hidden', name, value });
  form.append(input);
}

export function _getIcon({ id, format, localization }: OnboardingField): string | undefined {
  if (id === 'lastName') return undefined;
  const own = i18n.getContent(localization)?.icon;
  // An identifier with format mixed gets person, but with format email it skips the map and gets
  // email. Ids without an entry use their format.
  return own || (format !== 'email' && icons.get(id)) || format;
}

function getAutocomplete(id: string, viewID: string): string {
  if (isEmailField(id)) return 'email';
  // Outside signin a secret counts as new, so that password managers don't offer the stored one.
  if (id === 'secret') return viewID === 'signin' ? 'current-password' : 'new-password';
  return autocomplete.get(id) ?? 'on';
}
