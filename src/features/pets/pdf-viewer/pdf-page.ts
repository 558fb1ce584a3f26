import {
  booleanAttribute,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { type PDFPageProxy, TextLayer } from 'pdfjs-dist/legacy/build/pdf.mjs';

/** Phones leave a canvas blank beyond a certain area. A page zoomed further is scaled up instead. */
const MAXIMUM_CANVAS_PIXELS = 2 ** 23;

/** One page of a PDF, as wide as this element. It holds a canvas only while it is near the view. */
@Component({
  selector: 'kal-pdf-page',
  template: '<div #picture></div><div #text class="pdf-text"></div>',
  styleUrl: './pdf-page.css',
  // The library creates the elements of the text layer.
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'relative block overflow-hidden bg-[white] shadow-md',
    '[style.aspect-ratio]': 'size().width / size().height',
    '[style.--total-scale-factor]': 'scale() * page().userUnit',
  },
})
export class PdfPageComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly page = input.required<PDFPageProxy>();
  /** The scrolling element that shows the page. */
  readonly scroller = input.required<HTMLElement>();
  /** Adds the page's text, invisibly, for selection and screen readers. */
  readonly withText = input(false, { transform: booleanAttribute });

  readonly drawingFailed = output<unknown>();

  private readonly picture = viewChild.required<ElementRef<HTMLElement>>('picture');
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  private readonly width = signal(0);
  private readonly isNearView = signal(false);
  protected readonly size = computed(() => this.page().getViewport({ scale: 1 }));
  protected readonly scale = computed(() => this.width() / this.size().width);

  constructor() {
    effect((onCleanup) => onCleanup(this.observe()));
    effect((onCleanup) => {
      if (this.isNearView() && this.width()) onCleanup(this.draw());
      else this.picture().nativeElement.replaceChildren();
    });
    effect((onCleanup) => {
      if (this.isNearView() && this.withText()) onCleanup(this.layOutText());
    });
  }

  private observe(): () => void {
    const resizes = new ResizeObserver(([{ contentRect }]) => this.width.set(contentRect.width));
    const intersections = new IntersectionObserver(
      (entries) => this.isNearView.set(entries[entries.length - 1].isIntersecting),
      { root: this.scroller(), rootMargin: '50%' },
    );
    resizes.observe(this.element);
    intersections.observe(this.element);
    return () => {
      resizes.disconnect();
      intersections.disconnect();
    };
  }

  /** Draws on a new canvas, so that the previous one stays visible meanwhile. */
  private draw(): () => void {
    const { width, height } = this.size();
    const largestScale = Math.sqrt(MAXIMUM_CANVAS_PIXELS / (width * height));
    const scale = Math.min(this.scale() * devicePixelRatio, largestScale);
    const viewport = this.page().getViewport({ scale });
    const canvas = document.createElement('canvas');
    canvas.width = viewport.width;
    canvas.height = viewport.height;
    canvas.className = 'absolute inset-0 size-full';

    const task = this.page().render({ canvas, viewport });
    return this.follow(task.promise, task, () =>
      this.picture().nativeElement.replaceChildren(canvas),
    );
  }

  private layOutText(): () => void {
    const container = this.text().nativeElement;
    container.replaceChildren();
    const textContentSource = this.page().streamTextContent();
    const layer = new TextLayer({ textContentSource, container, viewport: this.size() });
    return this.follow(layer.render(), layer);
  }

  /** Returns the function that cancels the task. A cancelled task rejects, which is no failure. */
  private follow(result: Promise<unknown>, task: { cancel(): void }, done?: () => void) {
    let isCancelled = false;
    result.then(
      () => isCancelled || done?.(),
      (error: unknown) => isCancelled || this.drawingFailed.emit(error),
    );
    return () => {
      isCancelled = true;
      task.cancel();
    };
  }
}
