import {
  afterNextRender,
  DestroyRef,
  ElementRef,
  inject,
  type Signal,
  signal,
} from '@angular/core';

/**
 * The last width in pixels at which the component's element was shown: 0 until it shows, undefined
 * before the first layout.
 */
export function injectRenderedWidth(): Signal<number | undefined> {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const destroyRef = inject(DestroyRef);
  const width = signal<number | undefined>(undefined);
  const measure = () => width.update((last = 0) => element.clientWidth || last);
  afterNextRender({
    read: () => {
      measure();
      const observer = new ResizeObserver(measure);
      observer.observe(element);
      destroyRef.onDestroy(() => observer.disconnect());
    },
  });
  return width.asReadonly();
}
