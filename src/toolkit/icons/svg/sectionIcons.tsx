/*
 * Draws the column layouts of sections as small frames, with column widths computed from relative
 * shares.
 */
import { drawnIcon } from './svgIcon';

const WIDTH = 30.146;
const GAP = 2;

/** A frame with one column for each share of the width. */
function sectionIcon(name: string, ...shares: number[]) {
  // At least one share is needed, as reduce without a start value throws on an empty list.
  const total = shares.reduce((sum, share) => sum + share);
  // Margins of 4 on both sides and the gaps come off first. Shares 1 and 2 leave 20.146, so a unit
  // is about 6.715: the columns start at 4 and 12.715 and end at 26.146.
  const unit = (WIDTH - 8 - GAP * (shares.length - 1)) / total;
  let left = 4;
  const columns = shares.map((share) => {
    const x = left;
    left += share * unit + GAP;
    // The left edge grows with each column, so it is unique as a key.
    return <rect key={x} className="b accent-fill" x={x} y={4} width={share * unit} height={16} rx={1} />;
  });
  return drawnIcon(
    name,
    { width: WIDTH, height: 24, viewBox: `0 0 ${WIDTH} 24`, fill: 'currentColor' },
    <>
      <rect
        className="a accent-stroke"
        x={0.75}
        y={0.75}
        width={WIDTH - 1.5}
        height={22.5}
        rx={2}
        fill="none"
        stroke="currentColor"
        strokeWidth={1.5}
      />
      {columns}
    </>,
  );
}

/** The column layouts of page sections, by their widths in percent. */
export const sectionIcons = {
  '100': sectionIcon('Section 1 column', 1),
  '50-50': sectionIcon('Section 2 columns', 1, 1),
  '33-66': sectionIcon('Section 2 columns first smaller', 1, 2),
  '66-33': sectionIcon('Section 2 columns second smaller', 2, 1),
  '33-33-33': sectionIcon('Section 3 columns', 1, 1, 1),
  '25-25-25-25': sectionIcon('Section 4 columns', 1, 1, 1, 1),
};
