/** The colour if it is one, so that it can't bring further styles along. */
export function readColour(text = ''): string | undefined {
  const { style } = document.createElement('i');
  style.color = text;
  return style.color ? text : undefined;
}
