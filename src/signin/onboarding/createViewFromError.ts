import { api } from '../../core/api/api';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import { HypermediaLink } from '../../core/links/HypermediaLink';
import type { LinkParameter } from '../../core/records/link';
import type { OnboardingField, OnboardingLink, OnboardingView } from '../../core/records/onboarding';
import { getText } from './viewTexts';

/** The order in which people expect to be asked; whatever else the server wants to know stands before the password. */
const order = ['firstName', 'lastName', 'userName', 'emails/primary', 'emails.primary', 'secret'];

type Parameters = NonNullable<OnboardingLink['parameters']>;

function createField(id: string, { value, required }: LinkParameter): OnboardingField {
  const isSecret = id === 'secret' || id === 'password';
  const format = /email/i.test(id) ? 'email' : isSecret ? 'password' : 'text';
  return { id, format, value: value ? String(value) : undefined, required };
}

function createForm(parameters: Parameters): OnboardingField[] {
  const byName = new Map<string, LinkParameter>(
    Array.isArray(parameters) ? parameters.map((entry) => [entry.id, entry]) : Object.entries(parameters),
  );
  const names = order.filter((name) => byName.has(name));
  const others = [...byName.keys()].filter((name) => !order.includes(name));
  if (names.includes('secret')) names.splice(-1, 0, ...others.reverse());
  else names.push(...others);
  return names.map((name) => createField(name, byName.get(name) ?? {}));
}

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
    if (link?.parameters) links[action] = { form: createForm(link.parameters), ...(link as OnboardingLink) };
  }
  const { localization } = error as Pick<OnboardingView, 'localization'>;
  const view: OnboardingView = { id, type: 'form', display: 'embedded', links, sessionID, localization };
  nameOnlyField(view);
  return view;
}

/** A form with a single field speaks of that field. */
function nameOnlyField(view: OnboardingView): void {
  const [[action, link] = [], ...others] = Object.entries(view.links ?? {});
  if (!link || others.length || link.form?.length !== 1) return;
  const key = `${view.id}_${link.form[0].id}_only`;
  const texts = { title: getText(`${key}.title`), description: getText(`${key}.description`) };
  view.localization = { en_US: texts, ...view.localization };
  link.localization = { en_US: { label: getText(`${key}.button.${action}`) }, ...link.localization };
}
