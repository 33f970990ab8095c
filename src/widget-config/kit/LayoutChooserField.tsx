/*
 * Offers three layouts as radio tiles, each with a small drawing of a feed. The `layouts` table
 * drives everything: `value` goes into the Formik field, `title` is the message id of the caption,
 * and `large` tells the drawing which posts get a wide picture. The tiles share the field's name,
 * so the browser treats them as one radio group.
 */
import { useField } from 'formik';
import styled from 'styled-components';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { SelectionInput } from './SelectionInput';

const Tiles = styled.div`
  display: flex;
  gap: var(--space-2);
  width: 100%;
`;

/**
 * The badge is part of each tile, and these styles hide it while the tile's input isn't checked.
 * Restyling the selection therefore needs no change to the rendering.
 */
const Tile = styled(SelectionInput)`
  flex: 1;
  min-width: 0;
  padding: var(--space-2) var(--space-1);
  border: 1px solid var(--line-strong);
  border-radius: var(--radius-s);
  font-size: var(--text-s);
  font-weight: normal;
  text-align: center;

  &:has(:checked) {
    border-color: var(--accent-strong);
  }

  &:not(:has(:checked)) > .badge {
    display: none;
  }

  > .badge {
    position: absolute;
    top: var(--space-2);
    left: var(--space-2);
    display: grid;
    place-items: center;
    width: 20px;
    height: 20px;
    border-radius: 2px;
    background: var(--accent);
    color: var(--on-accent);
  }
`;

/** Which of three posts show their picture across the whole width. */
const layouts = [
  { value: 'enhanced', title: 'Enhanced', large: [true, true, true] },
  { value: 'standard', title: 'Standard', large: [true, false, false] },
  { value: 'compact', title: 'Compact', large: [false, false, false] },
];

/** Posts as they stand below one another. */
function FeedPicture({ large }: { large: boolean[] }) {
  // Each post begins where the heights of those before it end: 34 for a large one, 18 for a small
  // one. "Standard" gives 0, 34 and 52; "Enhanced" gives 0, 34 and 68, and its last post ends at
  // 99, just within the drawing's height of 100. The places differ within a drawing, so they serve
  // as keys, too.
  const posts = large.map((isLarge, index) => ({
    isLarge,
    top: large.slice(0, index).reduce((height, before) => height + (before ? 34 : 18), 0),
  }));
  return (
    <svg viewBox="0 0 84 100" width="100%" style={{ maxWidth: 100 }} aria-hidden fill="var(--line)">
      {posts.map(({ isLarge, top }) => (
        <g key={top} transform={`translate(0 ${top})`}>
          <rect width={isLarge ? 84 : 20} height={isLarge ? 20 : 14} rx={2} fill="var(--line-strong)" />
          <rect x={isLarge ? 0 : 25} y={isLarge ? 23 : 2} width={isLarge ? 70 : 50} height={3} />
          <rect x={isLarge ? 0 : 25} y={isLarge ? 28 : 8} width={isLarge ? 50 : 36} height={3} />
        </g>
      ))}
    </svg>
  );
}

/** How large the pictures of posts are. */
export function LayoutChooserField({ name }: { name: string }) {
  const translate = useMessages();
  // A field without a value shows "enhanced" as checked, but nothing is written to the form until
  // the user chooses. `checked` is worked out by hand below, as `useField` returns none when given
  // the name alone.
  const [{ value: chosen = 'enhanced', onChange, onBlur }] = useField<string | undefined>(name);
  return (
    <Tiles>
      {layouts.map(({ value, title, large }) => (
        <Tile key={value} type="radio" {...{ name, value, onChange, onBlur }} checked={value === chosen}>
          <FeedPicture large={large} />
          <div>{translate(title)}</div>
          <span className="badge">
            <SvgIcons.Check width={14} height={14} aria-hidden />
          </span>
        </Tile>
      ))}
    </Tiles>
  );
}
