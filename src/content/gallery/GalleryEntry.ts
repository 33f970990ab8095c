/** A picture, video or file of a gallery; "more" and "collapse" are the tiles that the gallery adds. */
export interface GalleryEntry {
  type: 'image' | 'video' | 'attachment' | 'more' | 'collapse';
  /** Address of the picture. */
  filename?: string;
  /** Size of the stored picture in pixels. */
  width?: number;
  height?: number;
  aspectRatio?: number;
  alt?: string;
  /** On the tiles that the gallery adds: how many entries are hidden. */
  title?: string;
  /** The video or the link to the file, as the content has it. */
  el?: HTMLElement;
  classExtensions?: string[];
}

/** An entry with its shape. */
export type GalleryTile = GalleryEntry & { aspectRatio: number };
