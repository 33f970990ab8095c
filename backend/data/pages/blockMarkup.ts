import { type GroupName, groupID } from '../groups';
import { idOf } from '../ids';
import { write } from './markup';
import { type Texts, writePanels } from './widgetMarkup';

/** A block as the editor stores it. */
export const block = (name: string, settings: Record<string, string>, content = '') =>
  `<${name}${write(settings)}>${content}</${name}>`;

/** Titles with texts, several of which can be open. */
export const panels = (title: string, ...texts: Texts[]) =>
  block('accordion-block', { 'widget-title': title, 'on-card': String(Boolean(title)) }, writePanels(texts));

const personID = (key: string) => idOf(`person ${key}`);

/** A colleague's name in a text. */
export const mention = (key: string, name: string) =>
  block('mention-block', { 'user-id': personID(key), label: `@${name}` }, `@${name}`);

export const profile = (key: string) => block('user-profile-block', { 'user-id': personID(key) });

/** A button with which people join a group, and leave it. */
export const joinButton = (group: GroupName, labels: [join: string, leave: string], colours = {}) =>
  block('group-subscription-block', {
    'group-id': groupID(group),
    'join-label': labels[0],
    'leave-label': labels[1],
    ...colours,
  });
