/*
 * Lists the known languages by name, each with its flag.
 */
import { languages } from '../../core/texts/languages';
import { getFlagElementClasses } from '../../toolkit/ui/elements';

export const title = 'Languages';

/**
 * The `lang` attribute needs a hyphen, so `en_US` becomes `en-US`. It lets a screen reader
 * pronounce each name in its own language.
 */
export default function Languages() {
  return (
    <ul
      style={{
        display: 'grid',
        gridTemplateColumns: 'repeat(auto-fill, minmax(150px, 1fr))',
        gap: 'var(--space-2)',
        padding: 0,
        listStyle: 'none',
      }}
    >
      {Object.values(languages).map(({ key, locale, name }) => (
        <li key={key} lang={locale.replace('_', '-')} style={{ margin: 0 }}>
          <span className={getFlagElementClasses(locale)} /> {name}
        </li>
      ))}
    </ul>
  );
}
