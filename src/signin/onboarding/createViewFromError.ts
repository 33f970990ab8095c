import { api } from '../../core/api/api';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import { HypermediaLink } from '../../core/links/HypermediaLink';
import type { OnboardingLink, OnboardingView } from '../../core/records/onboarding';
import { i18n } from '../../core/texts/i18n';
import { getDemandedFields } from '../entrance/demandedFields';
import { getText } from './viewTexts';

/** A server that wants a new password doesn't say where it goes. */
export function _preparePasswordRequiredException(error: ApiError): ApiError {
  const href = `${appEnvironment.system.baseURL}/api/users/me`;
  const link = { href, method: 'POST', parameters: { secret: { required: true } } };
  return { ...error, links: { ...error.links, change_password: link } };
}

/** The link with which somebody gives what the server asks for. */
export function findDemandedLink(given: ApiError): HypermediaLink | undefined {
  const error = api.isPasswordRequiredException(given) ? _preparePasswordRequiredException(given) : given;
  const [action, link] = Object.entries(error.links ?? {}).find(([, data]) => data?.parameters) ?? [];
  return action && link ? new HypermediaLink(action, link, error) : undefined;
}

/** The form for what the server asks before somebody may go on. */
export function createViewFromError(given: ApiError): OnboardingView {
  const wantsPassword = api.isPasswordRequiredException(given);
  const error = wantsPassword ? _preparePasswordRequiredException(given) : given;
  const id = wantsPassword ? 'PasswordRequiredException' : 'InputRequiredException';
  const { sessionID } = error;
  const links: OnboardingView['links'] = {};
  for (const [action, link] of Object.entries(error.links ?? {})) {
    if (link?.parameters)
      links[action] = { form: getDemandedFields(link.parameters), ...(link as OnboardingLink) };
  }
  const { localization } = error as Pick<OnboardingView, 'localization'>;
  const view: OnboardingView = { id, type: 'form', display: 'embedded', links, sessionID, localization };
  nameOnlyField(view);
  return view;
}

/** A form with a single field speaks of that field, if there is a text for it. */
function nameOnlyField(view: OnboardingView): void {
  const [[action, link] = [], ...others] = Object.entries(view.links ?? {});
  if (!link || others.length || link.form?.length !== 1) return;
  const key = `${view.id}_${link.form[0].id}_only`;
  if (i18n.get(`new-signin.${key}.title`, undefined, null) === null) return;
  const texts = { title: getText(`${key}.title`), description: getText(`${key}.description`) };
  view.localization = { en_US: texts, ...view.localization };
  link.localization = { en_US: { label: getText(`${key}.button.${action}`) }, ...link.localization };
}
