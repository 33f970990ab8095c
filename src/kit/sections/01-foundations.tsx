/*
 * Shows the design variables for colour, type and spacing by applying each one to a sample
 * element. The lists hold names of CSS variables, not values, so the page follows the stylesheet
 * and the theme.
 */
import { Example } from '../Example';

export const title = 'Colours and scales';

/**
 * A name that no stylesheet defines does not fail: its box just stays transparent.
 */
const surfaces = ['--surface', '--surface-page', '--surface-sunken', '--line', '--line-strong'];
const strong = ['--ink', '--ink-soft', '--ink-faint', '--accent', '--danger', '--success', '--warning'];
const texts = ['--text-2xl', '--text-xl', '--text-l', '--text-m', '--text-s', '--text-xs'];
/**
 * Step 3 becomes `--space-3`, used as both the width and the height of a square.
 */
const spaces = [1, 2, 3, 4, 5, 6, 7, 8];

/**
 * The name is the key, the background and, without its two dashes, the caption: `--line-strong`
 * reads "line-strong".
 */
const swatch = (name: string) => (
  <span key={name} style={{ width: 92, fontSize: 'var(--text-xs)' }}>
    <span
      style={{
        display: 'block',
        height: 48,
        marginBottom: 4,
        border: '1px solid var(--line)',
        borderRadius: 'var(--radius-s)',
        background: `var(${name})`,
      }}
    />
    {name.slice(2)}
  </span>
);

export default function Foundations() {
  return (
    <>
      <Example name="Surfaces">{surfaces.map(swatch)}</Example>
      <Example name="Ink, branch and meaning">{strong.map(swatch)}</Example>
      <Example name="Type scale">
        <div>
          {texts.map((size) => (
            <div key={size} style={{ fontSize: `var(${size})`, lineHeight: 1.4 }}>
              Good morning, Kassel <small>{size.slice(2)}</small>
            </div>
          ))}
        </div>
      </Example>
      <Example name="Spacing scale">
        {spaces.map((step) => (
          <span
            key={step}
            style={{
              width: `var(--space-${step})`,
              height: `var(--space-${step})`,
              background: 'var(--accent)',
            }}
          />
        ))}
      </Example>
    </>
  );
}
