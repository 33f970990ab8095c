import type { PostSource } from '../../core/records/post';
import {
  canBeShared,
  createChoices,
  type EditedPost,
  getSharedLink,
  notificationChannels,
  type PublicationChoices,
  postSwitches,
  type SwitchName,
} from './publicationChoices';
import type { Publication } from './schedule';

/** What whoever saves a post learns of the choices. What isn't named stays as it is. */
export interface PublicationSettings extends Publication, Partial<Record<SwitchName, boolean>> {
  /** "push", "email", "push, email" or nothing. */
  push?: string;
  /** What readers share, and the same as the server takes it. */
  sharingURL?: string;
  sharingURLs?: string;
  source?: PostSource;
}

const findAllowedSwitches = (post: EditedPost): SwitchName[] =>
  postSwitches.filter(({ allowed }) => post[allowed]).map(({ enabled }) => enabled);

const findChangedSwitches = (post: EditedPost, choices: PublicationChoices): SwitchName[] =>
  findAllowedSwitches(post).filter((name) => choices[name] !== Boolean(post[name]));

/** Direct links are sent each time, for the server to complete them. */
const sendsLink = (post: EditedPost, choices: PublicationChoices): boolean =>
  Boolean(post.sharingAllowed && choices.sharingEnabled) &&
  (choices.sharingKind === 'direct' || getSharedLink(post, choices) !== (post.sharingURLs?.default ?? ''));

export const getPushSettings = (choices: PublicationChoices): string =>
  notificationChannels.filter((name) => choices[name]).join(', ');

/** Whether somebody has changed a setting of the post. Who hears of it, and when, is only decided with a save. */
export function haveSettingsChanged(post: EditedPost, choices: PublicationChoices): boolean {
  const before = createChoices(post);
  if (findAllowedSwitches(post).some((name) => choices[name] !== before[name])) return true;
  const isShared = Boolean(post.sharingAllowed && choices.sharingEnabled);
  return isShared && getSharedLink(post, choices) !== getSharedLink(post, before);
}

/** All that is chosen for a new post, and what differs from a stored one. */
export function getSettings(post: EditedPost, choices: PublicationChoices): PublicationSettings {
  const names = post.updated ? findChangedSwitches(post, choices) : findAllowedSwitches(post);
  const settings: PublicationSettings = {
    ...Object.fromEntries(names.map((name) => [name, choices[name]])),
    push: getPushSettings(choices),
    ...(choices.source && { source: choices.source }),
  };
  if (!names.includes('sharingEnabled') && !sendsLink(post, choices)) return settings;
  const sharingURL = getSharedLink(post, choices);
  // Nobody can share half an address. The server makes that of a new post.
  const isShared = choices.sharingEnabled && (choices.sharingKind !== 'url' || canBeShared(sharingURL));
  return { ...settings, sharingEnabled: isShared, ...(isShared && { sharingURL }) };
}

/** Only what a save must send. */
export function getChangedSettings(post: EditedPost, choices: PublicationChoices): PublicationSettings {
  const changed = findChangedSwitches(post, choices).map((name) => [name, choices[name]]);
  const push = getPushSettings(choices);
  const { source } = choices;
  const isNewSource = source && (source.name !== post.source?.name || source.url !== post.source?.url);
  return {
    ...Object.fromEntries(changed),
    ...(sendsLink(post, choices) && {
      sharingURLs: JSON.stringify({ default: getSharedLink(post, choices) }),
    }),
    ...(push && { push }),
    ...(isNewSource && { source }),
  };
}
