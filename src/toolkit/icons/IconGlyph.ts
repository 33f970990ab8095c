import characters from 'icon-font/characters.json';

/** The icon font's pictures: the character that shows each. They stand in build/icons/glyphs.ts. */
export const IconGlyph = characters;

export type IconName = keyof typeof IconGlyph;
