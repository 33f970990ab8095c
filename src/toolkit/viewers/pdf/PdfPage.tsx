/*
 * Shows one page as a figure that takes up its room before anything is drawn. One effect tracks
 * whether the page is near the visible part; the other draws it then, and empties it when it is
 * not.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslate } from '../../../core/slots/i18nSlot';
import type { LoadedPdf } from './usePdf';

interface PdfPageProps {
  pdf: LoadedPdf;
  number: number;
  width: number;
}

/** A page of a document. It is drawn only while it is near the part that shows: large documents would fill the memory. */
export function PdfPage({ pdf, number, width }: PdfPageProps) {
  const translate = useTranslate();
  const sheet = useRef<HTMLElement>(null);
  // The first page's shape is a guess until the drawn canvas gives the real one.
  const [ratio, setRatio] = useState(pdf.ratio);
  const [isNear, setIsNear] = useState(false);

  useEffect(() => {
    const { current: element } = sheet;
    if (!element) return;
    // The margin adds one height of the scrolling parent above and below, so drawing begins before
    // the page shows.
    const observer = new IntersectionObserver(([entry]) => setIsNear(entry.isIntersecting), {
      root: element.parentElement,
      rootMargin: '100% 0px',
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  useEffect(() => {
    if (!isNear) {
      sheet.current?.replaceChildren();
      return;
    }
    const stop = new AbortController();
    const draw = async () => {
      const { drawPdfPage } = await import('./drawPdfPage');
      return drawPdfPage(pdf.document, number, width, stop.signal);
    };
    draw().then(
      (canvas) => {
        // After a zoom or a move out of reach, a late drawing must not replace the current
        // content.
        if (stop.signal.aborted) return;
        setRatio(canvas.height / canvas.width);
        // The earlier drawing stays, stretched, until the new one is there.
        sheet.current?.replaceChildren(canvas);
      },
      (error) => {
        // Aborting makes a running drawing reject as well, which is no failure to report.
        if (!stop.signal.aborted) console.error(`Page ${number} could not be drawn`, error);
      },
    );
    return () => stop.abort();
  }, [pdf.document, number, width, isNear]);

  return (
    <figure
      ref={sheet}
      className="pdf-page"
      aria-label={translate('PDFViewer.page', number, pdf.document.numPages)}
      style={{ width, height: width * ratio }}
    />
  );
}
