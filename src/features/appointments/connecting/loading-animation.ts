import { Component, DestroyRef, inject } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { KuiObserveVisibilityDirective } from '#design-system/infinite-scroll/observe-visibility';

/** The looping wait animation. Its player is loaded only once the animation comes into view. */
@Component({
  selector: 'kal-loading-animation',
  imports: [KuiObserveVisibilityDirective],
  template: '<div #stage kuiObserveVisibility class="h-20 w-48" (visible)="play(stage)"></div>',
  host: { class: 'block', 'aria-hidden': 'true' },
})
export class LoadingAnimationComponent {
  private readonly log = inject(LoggingService);
  private readonly destroyRef = inject(DestroyRef);
  private hasStarted = false;

  protected async play(container: HTMLElement): Promise<void> {
    if (this.hasStarted) return;
    this.hasStarted = true;
    try {
      const { default: player } = await import('lottie-web/build/player/esm/lottie_light.min.js');
      if (this.destroyRef.destroyed) return;
      const standsStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
      const animation = player.loadAnimation({
        container,
        path: './assets/loading/loading.json',
        loop: true,
        autoplay: !standsStill,
      });
      // The first frame is empty, so a still picture shows the middle one.
      animation.addEventListener('DOMLoaded', () => {
        if (standsStill) animation.goToAndStop(animation.totalFrames / 2, true);
      });
      this.destroyRef.onDestroy(() => animation.destroy());
    } catch (error) {
      this.log.warn('animation player not loaded', error);
    }
  }
}
