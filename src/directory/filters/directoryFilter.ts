/** Profile fields, each with the values of which somebody's must be one. A field whose values were cleared stays. */
export type DirectoryFilter = Record<string, string[]>;

/** How many values are chosen, of one field or of all. */
export const countChosen = (filter: DirectoryFilter, slug?: string): number =>
  slug === undefined ? Object.values(filter).flat().length : (filter[slug]?.length ?? 0);

/** Chooses a value, or gives it up. */
export function toggleValue(filter: DirectoryFilter, slug: string, value: string): DirectoryFilter {
  const chosen = filter[slug] ?? [];
  const others = chosen.filter((other) => other !== value);
  return { ...filter, [slug]: others.length < chosen.length ? others : [...chosen, value] };
}

const quote = (value: string) => `"${value.replace(/["\\]/g, '\\$&')}"`;

/** The filter as the server reads it. */
export function buildProfileFieldFilter(filter: DirectoryFilter): { filter: string } {
  const groups = Object.entries(filter)
    .filter(([, values]) => values.length)
    .map(([slug, values]) => `(${values.map((value) => `profile.${slug} eq ${quote(value)}`).join(' or ')})`);
  return { filter: groups.join(' and ') };
}
