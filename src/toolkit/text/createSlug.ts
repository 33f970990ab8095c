const letters: Record<string, string> = { ä: 'ae', ö: 'oe', ü: 'ue', ß: 'ss' };
const companyForms = [
  / (?:ag|(?:corp|inc|ltd|co)\.?)$/,
  / & co\. kg(?:aa)?/,
  / (?:e\.v\.|g?gmbh|gbr|ohg)/,
].map(({ source }) => source);
const notInSlug = new RegExp([...companyForms, '[^a-z\\d-]'].join('|'), 'g');

/** The name of a company as a part of addresses, without its legal form. */
export function createSlug(name: string | null | undefined): string {
  return (name ?? '')
    .toLowerCase()
    .replace(/[äöüß]/g, (letter) => letters[letter])
    .replace(notInSlug, '');
}
