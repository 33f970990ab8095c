import { element } from '../../core/dom/element';
import type { User } from '../../core/records/user';
import { getUserPic } from '../avatars/getUserPic';
import { describeWork } from './describeWork';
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

/** A person with picture and name, on the way to the profile. */
export function renderActor(user: Partial<User>, options: ActorOptions = {}): HTMLElement {
  const { withImage, imageSize, withSubtitle, linkAll, separate, allowEmptyName } = options;
  const person = user as User;
  const href = person.id ? `/profile/${encodeURIComponent(person.id)}` : undefined;
  const shownName = allowEmptyName ? name(person, null) : name(person);
  const subtitle = withSubtitle && describeWork(person, ', ');
  const text = element('span', 'actor-text', [
    element(linkAll ? 'span' : 'a', 'actor-name', [shownName], { href: linkAll ? undefined : href }),
    subtitle && element('small', 'actor-subtitle', [subtitle]),
  ]);
  const parts = [withImage && getUserPic(person, imageSize), text];
  return element(linkAll ? 'a' : 'div', separate ? 'actor separate' : 'actor', parts, {
    href: linkAll ? href : undefined,
  });
}
