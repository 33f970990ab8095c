import type { ReactNode } from 'react';

export interface PDFViewerProps {
  /** Address of the document. */
  file: string;
  /** Shown below the pages. */
  documentName?: string;
  /** Where the viewer is placed; without it nothing is shown. */
  domContainer?: Element | null;
  /** The element that the viewer was rendered into; closing ends it there. */
  domNode?: Element | null;
  /** A click beside the pages closes the viewer. */
  closeOnOverlayClick?: boolean;
  /** Width of a page in pixels before zooming. */
  width: number;
  onLoadSuccess?: () => void;
  onError?: (error: unknown) => void;
}

/** Shows a PDF document over the whole screen. */
export function PDFViewer(_props: PDFViewerProps): ReactNode {
  throw new Error('Not built yet');
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    PDFViewer: typeof PDFViewer;
  }
}
