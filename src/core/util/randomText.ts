const characters = '0123456789abcdefghijklmnopqrstuvwxyz';

/** A text of that length that nobody can guess. */
export function randomText(length: number): string {
  const numbers = crypto.getRandomValues(new Uint32Array(length));
  return Array.from(numbers, (number) => characters[number % characters.length]).join('');
}
