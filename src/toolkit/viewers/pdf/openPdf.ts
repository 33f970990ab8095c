/*
 * Prepares the PDF library with the addresses that the build gives to its worker and its extra
 * resources, and starts the loading of documents with them.
 */
import {
  GlobalWorkerOptions,
  getDocument,
  type PDFDocumentLoadingTask,
} from 'pdfjs-dist/legacy/build/pdf.mjs';
import workerAddress from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?worker&url';

GlobalWorkerOptions.workerSrc = workerAddress;

/** What some documents need besides themselves: character tables, fonts that they don't bring, decoders of scans. */
const resources = import.meta.glob<string>(
  [
    '/node_modules/pdfjs-dist/cmaps/*.bcmap',
    '/node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}',
    '/node_modules/pdfjs-dist/wasm/{jbig2,openjpeg}.wasm',
  ],
  { query: '?url&no-inline', import: 'default', eager: true },
);
/**
 * Keyed by the bare file name, which is what `fetch` below gets:
 * `/node_modules/pdfjs-dist/wasm/openjpeg.wasm` is found under `openjpeg.wasm`.
 */
const addresses = new Map(
  Object.entries(resources).map(([path, address]) => [path.slice(path.lastIndexOf('/') + 1), address]),
);

class ResourceLoader {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const address = addresses.get(filename);
    const response = address ? await fetch(address) : undefined;
    // An unknown name and a failed response both reject, so an error page is never taken for
    // resource data.
    if (!response?.ok) throw new Error(`There is no "${filename}" for documents`);
    return new Uint8Array(await response.arrayBuffer());
  }
}

/** Begins to load a PDF document. */
export function openPdf(url: string): PDFDocumentLoadingTask {
  // With worker fetching off, the library asks `ResourceLoader` for these resources.
  return getDocument({ url, BinaryDataFactory: ResourceLoader, useWorkerFetch: false });
}
