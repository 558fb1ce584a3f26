import {
  booleanAttribute,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { LanguageService } from '#i18n/language-service';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiIndicatorComponent } from './indicator';

export interface CarouselSlide {
  readonly imageUrl: string;
  /** The picture's translated alternative text; defaults to the carousel's title. */
  readonly altText?: string;
}

/** Shows one of several pictures; with `loop` it moves on by itself. */
@Component({
  selector: 'kui-carousel',
  imports: [KuiHeadlineComponent, KuiIconButtonComponent, KuiIndicatorComponent],
  templateUrl: './carousel.html',
  host: { class: 'flex flex-col gap-2', '[attr.title]': 'null' },
})
export class KuiCarouselComponent {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  readonly title = input('');
  readonly slides = input<readonly CarouselSlide[]>([]);
  readonly loop = input(false, { transform: booleanAttribute });
  readonly durationInSeconds = input(5);

  private readonly languageService = inject(LanguageService);

  /** Screen readers announce only the slides that the owner asks for, or they would talk all the time. */
  protected readonly step = signal({ index: 0, isByHand: false });
  /** A shorter list of slides can leave the position beyond its end. */
  protected readonly index = computed(() =>
    Math.max(0, Math.min(this.step().index, this.slides().length - 1)),
  );

  constructor() {
    effect((onCleanup) => {
      this.step();
      if (!this.loop() || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      const timer = setInterval(() => this.autoAdvance(), this.durationInSeconds() * 1000);
      onCleanup(() => clearInterval(timer));
    });
  }

  previousSlide(): void {
    this.changeSlide((this.index() || this.slides().length) - 1);
  }

  nextSlide(isByHand = true): void {
    this.changeSlide(this.index() < this.slides().length - 1 ? this.index() + 1 : 0, isByHand);
  }

  /** Every step, even to the same slide, restarts the interval. */
  changeSlide(index: number, isByHand = true): void {
    this.step.set({ index, isByHand });
  }

  protected altText(index: number): string {
    const slides = this.slides();
    const text = slides[index]?.altText ?? this.languageService.translate(this.title());
    const position = this.languageService.translate('kalmio.ui.design-system.carousel.position', [
      { name: 'NUMBER', text: String(index + 1) },
      { name: 'COUNT', text: String(slides.length) },
    ]);
    return [text, position].filter(Boolean).join(', ');
  }

  private autoAdvance(): void {
    // Do not advance while the keyboard focus is inside the carousel.
    if (!this.host.querySelector(':focus-visible')) this.nextSlide(false);
  }
}
