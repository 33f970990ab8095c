import type { OnboardingField, OnboardingLink, OnboardingView } from '../../core/records/onboarding';
import { i18n } from '../../core/texts/i18n';
import { getBranchTitle, isEmailField } from '../entrance/demandedFields';

/** A text of the page itself; each view has texts under its id, for servers that bring none. */
export const getText = (key: string, ...values: string[]): string => i18n.get(`new-signin.${key}`, values);

/** What an identity provider is called on its button. */
export function getProviderName({ configKey, displayName }: OnboardingView): string {
  const name = displayName || getText('sso.name.default');
  return i18n.get(`new-signin.sso.name.${configKey}`, undefined, name);
}

/** What the sign-on with an identity provider is called, by the provider's name if it is known. */
export function _getSSOStringLocalization(view: OnboardingView, kind: 'label' | 'title'): string {
  const { configKey, displayName } = view;
  const name = i18n.get(`new-signin.sso.name.${configKey}`, undefined, displayName ?? '');
  const usual = name ? getText(`sso.${kind}.using-name`, name) : getText(`sso.${kind}`);
  return i18n.get(`new-signin.sso.${kind}.${configKey}`, name || getText('sso.name.default'), usual);
}

const isSSO = ({ id }: OnboardingView) => id === 'sso';

/** Heading of a view that stands alone. */
export function getTitle(view: OnboardingView): string {
  const title = i18n.getContent(view.localization)?.title;
  return title || (isSSO(view) ? _getSSOStringLocalization(view, 'title') : getText(`${view.id}.title`));
}

export function getDescription(view: OnboardingView): string {
  return i18n.getContent(view.localization)?.description ?? getText(`${view.id}.description`);
}

/** What the button or link says that opens the view. */
export function getLabel(view: OnboardingView): string {
  const label = i18n.getContent(view.localization)?.label;
  return label || (isSSO(view) ? _getSSOStringLocalization(view, 'label') : getText(`${view.id}.label`));
}

/** What the button says that submits a form. */
export function _getButtonLocalization(link: OnboardingLink, viewID: string, action: string): string {
  return i18n.getContent(link.localization)?.label || getText(`${viewID}.button.${action}`);
}

/** Label, placeholder and help of a field. */
export function getFieldTexts(
  { id, format, localization }: OnboardingField,
  viewID: string,
  isRequired: boolean,
): { label: string; placeholder: string; description: string } {
  const own = i18n.getContent(localization);
  const isEmail = isEmailField(id);
  const slug = isEmail ? 'email' : id;
  const key = `new-signin.${viewID}.field.${slug}${id === 'identifier' ? `.${format}` : ''}`;
  const label = own?.title ?? i18n.get(`${key}.label`, undefined, getBranchTitle(id));
  const placeholder = own?.placeholder ?? i18n.get(`${key}.placeholder`, undefined, label);
  const optional = isEmail && !isRequired ? ` (${getText(`${viewID}.field.email.optional`)})` : '';
  return {
    label,
    placeholder: placeholder + optional,
    description: own?.description ?? i18n.get(`${key}.description`, undefined, ''),
  };
}
