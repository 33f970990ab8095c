/*
 * Shows the chosen kind of gallery on a button that unfolds a group of radio buttons, each with a
 * small drawing of its layout. It keeps no state: the parent holds both the kind and whether the
 * choice is open, and learns of clicks through the two callbacks. Choosing a kind doesn't fold the
 * group by itself.
 */
import { useId } from 'react';
import styled from 'styled-components';
import { i18n } from '../../../core/texts/i18n';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { type GalleryKind, galleryKinds } from './gallery';

/**
 * The radio buttons are transparent instead of removed from display, which keeps them in reach of
 * the keyboard and of screen readers. Since nobody sees them, the label around each one shows its
 * checked and focused state.
 */
const Switch = styled.div`
  margin-block: var(--space-3);

  > button {
    display: flex;
    gap: var(--space-2);
    align-items: center;
    min-height: 44px;
    color: var(--ink);
    font-size: var(--text-s);
    cursor: pointer;
  }

  > button > svg {
    transition: rotate var(--motion-fast);
  }

  > [aria-expanded='true'] > svg {
    rotate: 180deg;
  }

  > div {
    display: flex;
    flex-wrap: wrap;
    gap: var(--space-3);
  }

  label {
    display: grid;
    flex: 0 1 11rem;
    gap: var(--space-2);
    justify-items: center;
    padding: var(--space-3);
    border: 1px solid var(--line-strong);
    border-radius: var(--radius-m);
    color: var(--ink-soft);
    font-size: var(--text-s);
    text-align: center;
    cursor: pointer;
  }

  label:has(:checked) {
    border-color: var(--accent-strong);
    box-shadow: inset 0 0 0 1px var(--accent-strong);
    color: var(--ink);
  }

  label:has(:focus-visible) {
    outline: 2px solid var(--focus);
    outline-offset: 2px;
  }

  input {
    position: absolute;
    opacity: 0;
  }
`;

/** Pictures in rows, or one large one between two others. */
const drawings: Record<GalleryKind, [x: number, y: number, width: number, height: number][]> = {
  thumbnails: [
    [0, 0, 62, 34],
    [66, 0, 34, 34],
    [0, 38, 30, 22],
    [34, 38, 30, 22],
    [68, 38, 32, 22],
  ],
  slideshow: [
    [0, 10, 12, 40],
    [17, 0, 66, 60],
    [88, 10, 12, 40],
  ],
};

interface GalleryKindSwitchProps {
  kind: GalleryKind;
  isOpen: boolean;
  /**
   * Called for both directions; the parent turns the current state around.
   */
  onToggle: () => void;
  onChange: (kind: GalleryKind) => void;
}

/** How readers will see a gallery. */
export function GalleryKindSwitch({ kind: chosen, isOpen, onToggle, onChange }: GalleryKindSwitchProps) {
  // Radio buttons exclude each other by a shared name, and a generated one keeps two switches on a
  // page apart.
  const id = useId();
  // Values fill the gaps of a text. The button's label uses this with another text, the name of
  // the chosen kind.
  const say = (key: string, ...values: string[]) =>
    i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`, values);
  // The drawings are laid out on a field of 100 by 60. In the rows of thumbnails, widths and gaps
  // add up to the full width: 62 + 4 + 34 in the first, 30 + 4 + 30 + 4 + 32 in the second. No two
  // rectangles of a drawing start at the same corner, so the corner serves as their key.
  return (
    <Switch>
      <button type="button" aria-expanded={isOpen} onClick={onToggle}>
        {say('toggle', say(`type-${chosen}`))}
        <SvgIcons.Chevron aria-hidden />
      </button>
      {isOpen && (
        <div role="radiogroup" aria-label={say('type')}>
          {galleryKinds.map((kind) => (
            <label key={kind}>
              <input type="radio" name={id} checked={kind === chosen} onChange={() => onChange(kind)} />
              <svg viewBox="0 0 100 60" width={100} fill="var(--line-strong)" aria-hidden>
                {drawings[kind].map(([x, y, width, height]) => (
                  <rect key={`${x}-${y}`} {...{ x, y, width, height }} rx={3} />
                ))}
              </svg>
              {say(`type-${kind}`)}
            </label>
          ))}
        </div>
      )}
    </Switch>
  );
}
