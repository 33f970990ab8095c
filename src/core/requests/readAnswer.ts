type Fields = Record<string, unknown>;

/**
 * Reads the JSON of an answer. Servers also write null where nothing is there; it is left out, so that defaults apply to
 * it as to everything that is missing. Only the entries of an answer that is a list itself keep their places: a search
 * has one for each section.
 */
export function readAnswer(text: string): unknown {
  const answer = JSON.parse(text);
  // A page of a list, which alone has a limit, may come without its entries when there are none.
  if (answer?.data === null || answer?.limit !== undefined) answer.data ??= [];
  leaveOutNull(answer);
  return answer ?? undefined;
}

function leaveOutNull(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  if (!Array.isArray(value)) {
    for (const key of Object.keys(value)) leaveOutField(value as Fields, key);
  }
  for (const inner of Object.values(value)) leaveOutNull(inner);
}

function leaveOutField(record: Fields, key: string): void {
  const value = record[key];
  if (value === null) delete record[key];
  if (!Array.isArray(value) || !value.includes(null)) return;
  const entries = value.filter((entry) => entry !== null);
  record[key] = entries;
  // A page that is shorter than its limit would be taken for the last one.
  if (key === 'data' && typeof record.limit === 'number') record.limit -= value.length - entries.length;
}
