/*
 * Runs a tour in one dialog and opens the details of a slide in a second one above it. On
 * initialization the slides that are not hidden are picked and their pictures loaded; until then
 * the tour has no slides to move between. `activeSlideIndex` counts within that list, whereas
 * details are looked up by id in the full input, hidden slides included.
 */
import { Component, type ElementRef, input, output, signal, viewChild } from '@angular/core';
import type { FeatureSlide } from '#base/app-environment';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiButtonComponent } from '../button/button';
import { KuiIndicatorComponent } from '../carousel/indicator';
import { KuiDialogComponent } from '../dialog/dialog';
import { withDialog } from '../dialog/with-dialog';
import { KuiLoadingDataComponent } from '../loading-data/loading-data';
import { KuiFeatureComponent } from './feature';

/** Preloads a picture. A failure is ignored: the tour works without it. */
async function preload(address: string): Promise<void> {
  const picture = new Image();
  picture.src = address;
  // `decode` waits for loading as well and rejects when the picture is missing. Without the catch,
  // one bad address would reject `Promise.all` and the tour would stay without slides.
  await picture.decode().catch(() => undefined);
}

/** Introduces what the application can do, slide by slide. */
@Component({
  selector: 'kui-feature-dialog',
  imports: [
    KuiButtonComponent,
    KuiDialogComponent,
    KuiFeatureComponent,
    KuiIndicatorComponent,
    KuiLoadingDataComponent,
    TranslatePipe,
  ],
  templateUrl: './feature-dialog.html',
  outputs: ['onClose'],
})
export default class KuiFeatureDialogComponent extends withDialog(MixinBase) {
  readonly headline = input('');
  readonly backButtonText = input('');
  readonly nextButtonText = input('');
  readonly doneButtonText = input('');
  /** Hidden slides show only through the button of another one. */
  readonly featureSlides = input<readonly FeatureSlide[]>([]);

  readonly closeButtonPressed = output();
  readonly doneButtonPressed = output();

  readonly dialog = viewChild<KuiDialogComponent>('dialog');
  private readonly detailDialog = viewChild.required<KuiDialogComponent>('detailDialog');

  private readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');

  /** The slides of the tour, once their pictures have loaded. */
  protected readonly nonHiddenFeatureSlides = signal<readonly FeatureSlide[] | undefined>(
    undefined,
  );
  protected readonly activeSlideIndex = signal(0);
  protected readonly activeFeatureSlide = signal<FeatureSlide | undefined>(undefined);

  override ngOnInit(): void {
    super.ngOnInit();
    void this.prepareSlides();
  }

  /**
   * `navigate` of `withDialog` ends here too, so the output also covers the navigation button and
   * Escape. It is emitted first because closing can destroy the component.
   */
  override close(): void {
    this.closeButtonPressed.emit();
    super.close();
  }

  done(): void {
    this.doneButtonPressed.emit();
    this.close();
  }

  isFirstSlide(): boolean {
    return this.activeSlideIndex() === 0;
  }

  /**
   * With three slides this holds from index 2. While the slides are loading the bound is 0 - 1 =
   * -1, so index 0 counts as last and `nextSlide` does nothing.
   */
  isLastSlide(): boolean {
    return this.activeSlideIndex() >= (this.nonHiddenFeatureSlides()?.length ?? 0) - 1;
  }

  nextSlide(): void {
    if (!this.isLastSlide()) this.showSlide(this.activeSlideIndex() + 1);
  }

  previousSlide(): void {
    if (!this.isFirstSlide()) this.showSlide(this.activeSlideIndex() - 1);
  }

  /**
   * For an unknown id the index is -1, which yields undefined: the active slide is cleared and no
   * dialog opens.
   */
  goToSlide(featureSlideId: string): void {
    this.activeFeatureSlide.set(this.featureSlides()[this.getIndexBy(featureSlideId)]);
    if (this.activeFeatureSlide()) this.detailDialog().open();
  }

  getIndexBy(featureSlideId: string): number {
    return this.featureSlides().findIndex((slide) => slide.featureSlideId === featureSlideId);
  }

  /**
   * Closes the details only; the tour stays open at its current slide.
   */
  closeFeatureDialog(): void {
    this.detailDialog().close();
  }

  /** Shows a slide from its beginning, however far the one before was scrolled. */
  private showSlide(index: number): void {
    this.activeSlideIndex.set(index);
    this.slides().nativeElement.scrollIntoView();
  }

  private async prepareSlides(): Promise<void> {
    const slides = this.featureSlides().filter(({ hidden }) => !hidden);
    await Promise.all(slides.flatMap(({ imageUrl }) => (imageUrl ? preload(imageUrl) : [])));
    this.nonHiddenFeatureSlides.set(slides);
  }
}
