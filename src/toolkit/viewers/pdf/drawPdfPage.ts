import { AnnotationMode, type PDFDocumentProxy, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';

type TextContent = Awaited<ReturnType<PDFPageProxy['getTextContent']>>;

/** Some browsers draw nothing into larger canvases. */
const MAX_PIXELS = 16_777_216;

/** Draws a page for a width in CSS pixels, as sharp as the screen is; its text is there for screen readers. */
export async function drawPdfPage(
  pdf: PDFDocumentProxy,
  number: number,
  width: number,
  signal: AbortSignal,
): Promise<HTMLCanvasElement> {
  const page = await pdf.getPage(number);
  signal.throwIfAborted();
  const size = page.getViewport({ scale: 1 });
  const sharpest = Math.sqrt(MAX_PIXELS / (size.width * size.height));
  const scale = Math.min((width * window.devicePixelRatio) / size.width, sharpest);
  const viewport = page.getViewport({ scale });

  const canvas = document.createElement('canvas');
  canvas.width = Math.floor(viewport.width);
  canvas.height = Math.floor(viewport.height);
  const drawing = page.render({ canvas, viewport, annotationMode: AnnotationMode.DISABLE });
  signal.addEventListener('abort', () => drawing.cancel());
  await drawing.promise;
  canvas.textContent = await readText(page).catch((error) => {
    console.error(`The text of page ${number} could not be read`, error);
    return '';
  });
  return canvas;
}

/** Safari can't loop over a stream, as the library's own `getTextContent` does. */
async function readText(page: PDFPageProxy): Promise<string> {
  const reader: ReadableStreamDefaultReader<TextContent> = page.streamTextContent().getReader();
  let text = '';
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    for (const item of part.value.items) if ('str' in item) text += item.str + (item.hasEOL ? '\n' : '');
  }
  return text;
}
