import { createFocusTrap } from 'focus-trap';
import { type MouseEvent, useEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { guardNewScreen } from '../../../core/dom/doubleClicks';
import { unmountNode } from '../../../core/dom/unmountNode';
import { addDialog } from '../../../core/navigation/layers';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { SvgIcons } from '../../icons/svg/SvgIcons';
import { PdfPage } from './PdfPage';
import './pdfViewer.css';
import { usePdf } from './usePdf';
import { useZoom } from './useZoom';

interface PDFViewerProps {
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
export function PDFViewer({ domContainer, ...props }: PDFViewerProps) {
  return domContainer ? createPortal(<Viewer {...props} />, domContainer) : null;
}

function Viewer({ file, documentName, domNode, closeOnOverlayClick, width, ...listeners }: PDFViewerProps) {
  const translate = useTranslate();
  const viewer = useRef<HTMLDivElement>(null);
  const pages = useRef<HTMLElement>(null);
  const pdf = usePdf(file, listeners);
  const zoom = useZoom(pages);

  // Escape and a step back close it as they close dialogs, once nothing lies above it.
  useEffect(() => {
    if (!viewer.current) return;
    const widget = viewer.current;
    const close = () => void unmountNode(domNode);
    return addDialog({ widget, _inner: widget, options: { type: 'alert' }, hide: close, cancel: close });
  }, [domNode]);

  useEffect(() => {
    if (!viewer.current) return;
    guardNewScreen();
    const trap = createFocusTrap(viewer.current, {
      // From here the arrow keys scroll.
      initialFocus: () => pages.current ?? undefined,
      escapeDeactivates: false,
      allowOutsideClick: true,
    }).activate();
    return () => {
      trap.deactivate();
      guardNewScreen();
    };
  }, []);

  function onClick({ target }: MouseEvent) {
    const isBeside = !(target as Element).closest('.pdf-zoom, .pdf-page');
    if (isBeside && closeOnOverlayClick) unmountNode(domNode);
  }

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard closes with Escape.
    <div
      ref={viewer}
      className="pdf-viewer"
      role="dialog"
      aria-modal="true"
      aria-label={documentName || translate('PDFViewer.label')}
      onClick={onClick}
    >
      <header className="pdf-bar">
        <div className="pdf-zoom">
          <button
            type="button"
            aria-label={translate('PDFViewer.zoom-in')}
            aria-disabled={!zoom.canZoomIn}
            onClick={zoom.zoomIn}
          >
            <SvgIcons.ZoomIn fill={zoom.canZoomIn ? 'white' : 'gray'} />
          </button>
          <button
            type="button"
            aria-label={translate('PDFViewer.zoom-out')}
            aria-disabled={!zoom.canZoomOut}
            onClick={zoom.zoomOut}
          >
            <SvgIcons.ZoomOut fill={zoom.canZoomOut ? 'white' : 'gray'} />
          </button>
        </div>
        <button type="button" aria-label={translate('PDFViewer.close')} onClick={() => unmountNode(domNode)}>
          <SvgIcons.Close />
        </button>
      </header>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls. */}
      <main ref={pages} className="pdf-pages" tabIndex={0}>
        {pdf === undefined && (
          <p role="status" lang="en">
            Loading...
          </p>
        )}
        {pdf === 'failed' && (
          <p role="alert" lang="en">
            There was an error while opening the document.
          </p>
        )}
        {typeof pdf === 'object' &&
          pdf.pageNumbers.map((number) => (
            <PdfPage key={number} pdf={pdf} number={number} width={width * zoom.scale} />
          ))}
      </main>
      <footer className="pdf-bar">{documentName}</footer>
    </div>
  );
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    PDFViewer: typeof PDFViewer;
  }
}
