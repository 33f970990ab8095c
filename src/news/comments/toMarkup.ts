/**
 * A plain text as the markup that comments are stored as. Only what would be read as a tag or an entity is written in
 * another way, so that most texts stay as they are.
 */
export function toMarkup(text: string): string {
  return text.replace(/&(?=#?\w+;)/g, '&amp;').replace(/<(?=[a-z/!?])/gi, '&lt;');
}
