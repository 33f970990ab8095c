/** The named segments of a path. */
export type PathValues = Record<string, string | undefined>;

const compiled = new Map<string, RegExp>();

function compile(pattern: string): RegExp {
  const known = compiled.get(pattern);
  if (known) return known;
  const segments = pattern
    .split('/')
    .filter(Boolean)
    .map((segment) => {
      const [, name, choice, modifier] = /^(?::(\w+))?(?:\((.+)\))?([?*])?$/.exec(segment) ?? [];
      if (!name && !choice) return `/${segment}`;
      const text = modifier === '*' ? '.*' : (choice ?? '[^/]+');
      const part = `/(${name ? `?<${name}>` : '?:'}${text})`;
      return modifier ? `(?:${part})?` : part;
    });
  const expression = new RegExp(`^${segments.join('')}(?=/|$)`);
  compiled.set(pattern, expression);
  return expression;
}

/**
 * The named segments of a path that begins as the pattern says, nothing for any other path. `:id` stands for a
 * segment, `:kind(post|picture)` for one of these words, `:page?` for one that may be absent, `:rest*` for the rest.
 */
export function matchPath(pattern: string, path: string): PathValues | undefined {
  const match = compile(pattern).exec(path);
  return match ? { ...match.groups } : undefined;
}

/** The address that a pattern describes with these values; segments without a value are left out. */
export function fillPath(pattern: string, values: Record<string, unknown>): string {
  return pattern.replace(/\/:(\w+)(?:\(.+?\))?[?*]?/g, (_, name: string) =>
    values[name] ? `/${values[name]}` : '',
  );
}
