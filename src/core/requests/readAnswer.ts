/**
 * Reads the JSON of an answer. Servers also write null where nothing is there; it is left out, so that defaults apply to
 * it as to everything that is missing. Entries of lists keep their places.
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
  for (const [key, inner] of Object.entries(value)) {
    if (inner === null && !Array.isArray(value)) delete (value as Record<string, unknown>)[key];
    else leaveOutNull(inner);
  }
}
