import {
  afterNextRender,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';

/** Emits when its element comes into view. */
@Directive({ selector: '[kuiObserveVisibility]' })
export class KuiObserveVisibilityDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private observer?: IntersectionObserver;

  /** The share of the element that has to show. */
  readonly threshold = input(0.5);

  readonly visible = output();

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.observer = new IntersectionObserver((entries) => this.report(entries), {
        threshold: this.threshold(),
      });
      this.observer.observe(this.element);
      destroyRef.onDestroy(() => this.observer?.disconnect());
    });
  }

  /** Emits again if the element is in view now. */
  observeAgain(): void {
    this.observer?.unobserve(this.element);
    this.observer?.observe(this.element);
  }

  private report(entries: readonly IntersectionObserverEntry[]): void {
    for (const { isIntersecting, intersectionRatio } of entries) {
      if (isIntersecting || intersectionRatio > 0) this.visible.emit();
    }
  }
}
