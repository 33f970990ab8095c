type Value = string | number | boolean;
/** The type of an attribute's value, by its default: `boolean` for `false`. */
type Widened<Default> = Default extends boolean ? boolean : Default extends number ? number : string;

const toAttributeName = (name: string) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

function parse(text: string, fallback: Value): Value {
  if (typeof fallback === 'boolean') return text === 'true' || (text !== 'false' && fallback);
  if (typeof fallback === 'number') return Number.parseFloat(text) || fallback;
  return text;
}

/** The element's attributes by their names in code, such as `userId` for "user-id"; the defaults also say their types. */
export function parseAttributes<Defaults extends Record<string, Value>>(
  element: Element,
  defaults: Defaults,
) {
  const entries = Object.entries(defaults).map(([name, fallback]) => {
    const text = element.getAttribute(toAttributeName(name));
    return [name, text === null ? fallback : parse(text, fallback)];
  });
  return Object.fromEntries(entries) as { [Name in keyof Defaults]: Widened<Defaults[Name]> };
}
