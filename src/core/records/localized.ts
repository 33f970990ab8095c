/** A value per locale ("en_US", "de_DE" …). */
export type LocalizedMap<T> = { [locale: string]: T };
