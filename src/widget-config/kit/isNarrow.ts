/** Windows in which a label doesn't fit beside its field. */
export const isNarrow = '@media (width < 600px)';
