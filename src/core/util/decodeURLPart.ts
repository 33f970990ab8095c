/** A part of an address without its percent-encoding; as it stands when the encoding is broken. */
export function decodeURLPart(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    return part;
  }
}
