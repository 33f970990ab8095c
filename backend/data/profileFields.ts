import type { ProfileField } from '../../src/core/records/branch';
import { ServerError } from '../protocol/ServerError';
import type { Person } from './World';

interface WrittenField extends Omit<ProfileField, 'type' | 'localization'> {
  /** What the field is called, unless every company has it. */
  title?: [english: string, german: string];
  icon?: string;
}

const fields: WrittenField[] = [
  { slug: 'firstName' },
  { slug: 'lastName' },
  { slug: 'position', primary: true },
  { slug: 'department', primary: true, filterable: true },
  { slug: 'location', primary: true, filterable: true },
  { slug: 'phoneNumber', format: 'phone' },
  { slug: 'publicEmailAddress', format: 'email' },
  { slug: 'costCentre', title: ['Cost centre', 'Kostenstelle'], icon: '%', readOnly: true, filterable: true },
  { slug: 'office', format: 'address', title: ['Where to find me', 'Wo ich zu finden bin'], icon: '/' },
  { slug: 'website', format: 'uri', title: ['Website', 'Website'], icon: 'W' },
  { slug: 'slack', format: 'slack', title: ['Slack', 'Slack'], icon: 'X' },
  { slug: 'linkedin', format: 'linkedin', title: ['LinkedIn', 'LinkedIn'], icon: 'x' },
  { slug: 'languages', title: ['Languages', 'Sprachen'], icon: '3' },
];

/** The fields of the company's profiles, in the order in which people see them. */
export const profileFields: ProfileField[] = [
  { slug: 'avatar', type: 'image', format: 'userAvatar', visible: true, optional: true },
  ...fields.map(({ title, icon, format = 'simpleString', ...field }) => ({
    ...field,
    type: 'string',
    format,
    visible: true,
    optional: !field.slug.endsWith('Name'),
    localization: title && { en_US: { title: title[0], icon }, de_DE: { title: title[1], icon } },
  })),
];

/** Where a person's record keeps the fields that every company has. The address for all is at first that of the account. */
const places = {
  firstName: 'firstName',
  lastName: 'lastName',
  position: 'position',
  department: 'department',
  location: 'location',
  phoneNumber: 'phone',
  publicEmailAddress: 'publicEmail',
} as const;
const hasPlace = (slug: string): slug is keyof typeof places => Object.hasOwn(places, slug);

/** What somebody's profile says, by field. */
export const readProfile = (person: Person): Record<string, string> => ({
  ...Object.fromEntries(Object.entries(places).map(([slug, place]) => [slug, person[place] ?? person.email])),
  ...person.furtherFields,
});

const longest = 250;

/** Changes the given fields of a profile, all of them or none; null empties one. */
export function changeProfile(person: Person, change: Record<string, unknown>): void {
  const mayChange = (slug: string) => fields.some((field) => field.slug === slug && !field.readOnly);
  const known = Object.entries(change).filter(([slug]) => mayChange(slug));
  const values = known.map(([slug, value]) => [slug, String(value ?? '')] as const);
  for (const [slug, value] of values) {
    if (value.length > longest) throw refuse(slug, 'length');
    if (slug.endsWith('Name') && !value) throw refuse(slug);
    if (slug === 'phoneNumber' && value && !/\d/.test(value)) throw refuse(slug);
  }
  for (const [slug, value] of values) {
    if (hasPlace(slug)) person[places[slug]] = value;
    else person.furtherFields = { ...person.furtherFields, [slug]: value };
  }
}

const refuse = (parameterName: string, cause?: string) =>
  new ServerError(400, {
    type: 'InvalidParameterException',
    identifier: 4003,
    message: `This can't stand in ${parameterName}`,
    extended: { parameterName, cause },
  });
