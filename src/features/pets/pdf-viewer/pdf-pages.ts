import {
  afterNextRender,
  Component,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import type { PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { PdfPageComponent } from './pdf-page';

/** The pages of a PDF one below the other, and beside them the list that jumps to a page. */
@Component({
  selector: 'kal-pdf-pages',
  imports: [PdfPageComponent, TranslatePipe],
  templateUrl: './pdf-pages.html',
  host: { class: 'flex min-h-0' },
})
export class PdfPagesComponent {
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);

  readonly pages = input.required<readonly PDFPageProxy[]>();
  /** In percent of the available width. */
  readonly zoom = input(100);
  readonly sidebarVisible = input(false);

  readonly drawingFailed = output<unknown>();

  private readonly scroller = viewChild<ElementRef<HTMLElement>>('scroller');
  private readonly sheets = viewChildren<unknown, ElementRef<HTMLElement>>('sheet', {
    read: ElementRef,
  });

  protected readonly currentIndex = signal(0);

  constructor() {
    effect(() => {
      this.zoom();
      this.sidebarVisible();
      this.keepReadingPosition();
    });
  }

  protected labelOf({ pageNumber }: PDFPageProxy): string {
    return this.languageService.translate('kalmio.ui.documents.page-of', [
      { name: 'PAGE', text: String(pageNumber) },
      { name: 'PAGES', text: String(this.pages().length) },
    ]);
  }

  protected showPage(index: number, scroller: HTMLElement): void {
    const [first, wanted] = [0, index].map((at) => this.sheets()[at].nativeElement.offsetTop);
    scroller.scrollTop = wanted - first;
  }

  /** The current page is the one at a line that moves from the view's top to its bottom while scrolling. */
  protected scrolled({ scrollTop, scrollHeight, clientHeight }: HTMLElement): void {
    const line = (scrollTop / (scrollHeight - clientHeight || 1)) * scrollHeight;
    const index = this.sheets().findLastIndex((sheet) => sheet.nativeElement.offsetTop <= line);
    this.currentIndex.set(Math.max(index, 0));
  }

  /** Runs before the pages get their new width, and scrolls back to the same spot afterwards. */
  private keepReadingPosition(): void {
    const scroller = this.scroller()?.nativeElement;
    if (!scroller?.scrollHeight) return;
    const top = scroller.scrollTop / scroller.scrollHeight;
    const centre = (scroller.scrollLeft + scroller.clientWidth / 2) / scroller.scrollWidth;
    const restore = () =>
      scroller.scrollTo(
        centre * scroller.scrollWidth - scroller.clientWidth / 2,
        top * scroller.scrollHeight,
      );
    untracked(() => afterNextRender(restore, { injector: this.injector }));
  }
}
