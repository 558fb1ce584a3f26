import {
  getDocument,
  GlobalWorkerOptions,
  type PDFPageProxy,
  version,
} from 'pdfjs-dist/legacy/build/pdf.mjs';

/** `angular.json` copies the library's worker, fonts and decoders to this folder. */
const asset = (path: string) => new URL(`assets/pdf/${path}`, document.baseURI).href;

/** Parses a PDF in a worker. Aborting the signal ends the worker and frees the pages. */
export async function openPdf(file: Blob, signal: AbortSignal): Promise<PDFPageProxy[]> {
  // The content security policy forbids fetching an object URL, so the library gets the bytes.
  const data = await file.arrayBuffer();
  signal.throwIfAborted();
  // The file name has no hash, and the library refuses a cached worker of another version.
  GlobalWorkerOptions.workerSrc = asset(`pdf.worker.min.mjs?v=${version}`);
  const task = getDocument({
    data,
    cMapUrl: asset('cmaps/'),
    standardFontDataUrl: asset('standard_fonts/'),
    wasmUrl: asset('wasm/'),
    useWasm: false,
  });
  signal.addEventListener('abort', () => void task.destroy());
  const pdf = await task.promise;
  return Promise.all(Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1)));
}
