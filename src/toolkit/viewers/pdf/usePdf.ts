import type { PDFDocumentLoadingTask, PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { useEffect, useRef, useState } from 'react';
import { renewClient } from '../../../core/navigation/renewClient';
import { isScriptLost } from '../../../core/registry/importBundle';

export interface LoadedPdf {
  document: PDFDocumentProxy;
  pageNumbers: number[];
  /** Height of the first page for a width of 1; the others usually have the same. */
  ratio: number;
}

interface Listeners {
  onLoadSuccess?: () => void;
  onError?: (error: unknown) => void;
}

/** The document of an address: nothing while it loads, "failed" when it can't be shown. */
export function usePdf(file: string, listeners: Listeners): LoadedPdf | 'failed' | undefined {
  const [pdf, setPdf] = useState<LoadedPdf | 'failed'>();
  const latest = useRef(listeners);
  latest.current = listeners;

  useEffect(() => {
    let task: PDFDocumentLoadingTask | undefined;
    let isWanted = true;
    const load = async () => {
      // The library is large, and many people who see a link to a document don't open it.
      const { openPdf } = await import('./openPdf');
      if (!isWanted) throw new Error('The viewer has been closed');
      task = openPdf(file);
      const document = await task.promise;
      const { width, height } = (await document.getPage(1)).getViewport({ scale: 1 });
      const pageNumbers = Array.from({ length: document.numPages }, (_, index) => index + 1);
      return { document, pageNumbers, ratio: height / width };
    };
    load().then(
      (loaded) => {
        if (!isWanted) return;
        setPdf(loaded);
        latest.current.onLoadSuccess?.();
      },
      async (error) => {
        if (!isWanted || (isScriptLost(error) && (await renewClient()))) return;
        setPdf('failed');
        latest.current.onError?.(error);
      },
    );
    return () => {
      isWanted = false;
      setPdf(undefined);
      void task?.destroy();
    };
  }, [file]);

  return pdf;
}
