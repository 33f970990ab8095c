/** Writes a path with its values encoded, so that none of them leads to another resource. */
export function path(parts: TemplateStringsArray, ...values: (string | number)[]): string {
  return String.raw({ raw: parts }, ...values.map(encodeSegment));
}

function encodeSegment(value: string | number): string {
  // Browsers take "." and ".." for steps in the path, even when they are encoded once.
  return /^\.\.?$/.test(String(value)) ? String(value).replaceAll('.', '%252E') : encodeURIComponent(value);
}
