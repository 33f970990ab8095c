import { createContext } from 'react';

export interface GalleryOptions {
  /** Galleries show a part of their pictures until the reader asks for all. */
  collapseGalleries: boolean;
}

export const defaultGalleryOptions: GalleryOptions = { collapseGalleries: true };

/** How the galleries inside a post start. */
export const GalleryOptionsContext = createContext(defaultGalleryOptions);
