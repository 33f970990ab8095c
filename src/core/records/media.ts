/** One stored size of a picture. */
export interface ImageVariant {
  url: string;
  width?: number;
  height?: number;
  size?: number;
  format?: string;
  mimeType?: string;
}

export type ImageVariantName =
  | 'original'
  | 'original_scaled'
  | 'compact'
  | 'compact_first'
  | 'wide'
  | 'wide_first'
  | 'crop'
  | 'icon'
  | 'thumb';

/** A picture in its stored sizes. */
export type MediaImage = { [Variant in ImageVariantName]?: ImageVariant } & { publicID?: string };

/** What the media store knows of one stored file. */
export interface ResourceInfo {
  url: string;
  type?: string;
  size?: number;
  format?: string;
  mimeType?: string;
  width?: number;
  height?: number;
  /** Length of a video in seconds. */
  duration?: number;
  publicID?: string;
}

/** A file of the media store, with the versions made from it. */
export interface MediaRecord {
  id?: string;
  /** Begins with "movingimage:" for videos on the outside video platform. */
  publicID?: string;
  label?: string;
  resourceInfo: ResourceInfo;
  transformations?: {
    [name: string]: { status?: 'PENDING' | 'FINISHED' | 'FAILED'; resourceInfo?: ResourceInfo } | undefined;
  };
}
