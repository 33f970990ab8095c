/** One tile of the picture grid. */
export interface MediaBoxItem {
  type: 'image' | 'attachment' | 'video' | 'more';
  /** Address of the picture to show, empty for none. */
  filename: string;
  aspectRatio: number;
  classExtensions: string[];
  title: string;
  /** Shown in place of a picture. */
  el?: HTMLElement;
  figureTagName: 'figure' | 'div';
  /** Position of an image in the post. */
  dataId?: number;
  width?: number;
  height?: number;
}

/** A picture as the photo viewer gets it. */
export interface MediaBoxPreview {
  src: string;
  w: number;
  h: number;
  title: string;
  dataId: number;
}
