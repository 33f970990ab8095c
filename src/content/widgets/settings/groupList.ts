/** The values of the entries under that key as one stored text; nothing without a list. */
export function joinIds<Key extends string = 'id'>(
  entries: readonly Record<Key, string>[] | null | undefined,
  key: Key = 'id' as Key,
): string | undefined {
  return entries?.map((entry) => entry[key]).join(',');
}

/** The ids that such a text holds. */
export function splitIds(list: string | null | undefined): string[] {
  return (list ?? '')
    .split(',')
    .map((id) => id.trim())
    .filter(Boolean);
}
