/*
 * Draws the whole glyph table as a grid, with each name below its icon, so a newly added glyph
 * appears without a change here.
 */
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph, type IconName } from '../../toolkit/icons/IconGlyph';

export const title = 'Icons';

/**
 * `Object.keys` is typed as plain strings, so the cast restores the names that `Icon` accepts.
 */
const names = Object.keys(IconGlyph) as IconName[];

export default function Icons() {
  return (
    <ul
      style={{
        display: 'grid',
        gridTemplateColumns: 'repeat(auto-fill, minmax(104px, 1fr))',
        gap: 'var(--space-4) var(--space-2)',
        padding: 0,
        listStyle: 'none',
      }}
    >
      {names.map((name) => (
        <li
          key={name}
          style={{ margin: 0, textAlign: 'center', fontSize: 'var(--text-xs)', overflowWrap: 'anywhere' }}
        >
          <Icon name={name} style={{ display: 'block', marginBottom: 6, fontSize: 24 }} />
          {name}
        </li>
      ))}
    </ul>
  );
}
