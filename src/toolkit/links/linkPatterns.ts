/** An e-mail address anywhere in a text; use it with `test`. */
export const emailValidation = /.@[a-z\däöüß.-]+\.[a-z]{2,}/i;

/** The start of a link to a place on a map, up to its query. */
export const mapsValidation = /^https?:\/\/maps\.(?:google|apple)\.com\/\?/i;
