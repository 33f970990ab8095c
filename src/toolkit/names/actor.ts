import { domUtil } from '../../core/dom/domUtil';
import type { User } from '../../core/records/user';
import { getUserPic } from '../avatars/getUserPic';
import { name } from './names';
import './actor.css';

interface ActorOptions {
  withImage?: boolean;
  /** Width and height of the picture in pixels. */
  imageSize?: number;
  /** Adds what the person does and where. */
  withSubtitle?: boolean;
  /** The whole element leads to the profile, not the name alone. */
  linkAll?: boolean;
  /** Puts the name below the picture. */
  separate?: boolean;
  /** Leaves a person without a name unnamed. */
  allowEmptyName?: boolean;
}

const { createEl } = domUtil;

/** A person with picture and name, on the way to the profile. */
export function renderActor(user: Partial<User>, options: ActorOptions = {}): HTMLElement {
  const { withImage, imageSize, withSubtitle, linkAll, separate, allowEmptyName } = options;
  const person = user as User;
  const href = person.id ? `/profile/${encodeURIComponent(person.id)}` : undefined;
  const actor = createEl(linkAll ? 'a' : 'div', separate ? 'actor separate' : 'actor', null, {
    href: linkAll ? href : undefined,
  });
  if (withImage) actor.append(getUserPic(person, imageSize));
  const text = createEl('span', 'actor-text', null, null, actor);
  const title = createEl(
    linkAll ? 'span' : 'a',
    'actor-name',
    null,
    { href: linkAll ? undefined : href },
    text,
  );
  title.textContent = allowEmptyName ? name(person, null) : name(person);
  const subtitle = [person.position, person.department, person.location].filter(Boolean).join(', ');
  if (withSubtitle && subtitle) createEl('small', 'actor-subtitle', null, null, text).textContent = subtitle;
  return actor;
}
