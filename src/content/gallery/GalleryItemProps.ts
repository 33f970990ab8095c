import type { GalleryTile } from './GalleryEntry';

/** What every kind of tile gets. */
export interface GalleryItemProps {
  tile: GalleryTile;
  tilesInRow: number;
  isInFirstRow: boolean;
  collapsed?: boolean;
  /** Where the tile for further entries leads. */
  moreURL?: string;
  onPlayVideo?: () => void;
  /** Opens or closes the gallery. */
  onToggle: () => void;
}
