// From version 5.5 on, even the library's legacy build needs Safari 18.
import {
  getDocument,
  GlobalWorkerOptions,
  type PDFPageProxy,
  version,
} from 'pdfjs-dist/legacy/build/pdf.mjs';
import { from, Observable, switchMap } from 'rxjs';

/** `angular.json` copies the library's worker, fonts and decoders to this folder. */
const asset = (path: string) => new URL(`assets/pdf/${path}`, document.baseURI).href;

/** Parses a PDF in a worker and emits its pages. Unsubscribing ends the worker and frees the pages. */
export function openPdf(file: Blob): Observable<PDFPageProxy[]> {
  // The library gets the bytes, because a content security policy can forbid fetching an object URL.
  return from(file.arrayBuffer()).pipe(switchMap(parse));
}

function parse(data: ArrayBuffer): Observable<PDFPageProxy[]> {
  return new Observable((subscriber) => {
    // The file name has no hash, and the library refuses a cached worker of another version.
    GlobalWorkerOptions.workerSrc = asset(`pdf.worker.min.mjs?v=${version}`);
    const task = getDocument({
      data,
      cMapUrl: asset('cmaps/'),
      standardFontDataUrl: asset('standard_fonts/'),
      wasmUrl: asset('wasm/'),
      useWasm: false,
      // Letters would collide where a font is missing on the device and the browser takes a wider one.
      useSystemFonts: false,
    });
    task.promise
      .then((pdf) =>
        Promise.all(Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1))),
      )
      .then(
        (pages) => subscriber.next(pages),
        (error: unknown) => subscriber.error(error),
      );
    return () => void task.destroy();
  });
}
