/*
 * Shows the carousel twice with the same slides, once with a title and once with loop set.
 */
import { Component } from '@angular/core';
import { KuiCarouselComponent } from '#design-system/carousel/carousel';

@Component({
  imports: [KuiCarouselComponent],
  template: `
    <div class="flex max-w-xl flex-col gap-8 p-5">
      <kui-carousel title="In an emergency" [slides]="slides" />
      <kui-carousel loop [slides]="slides" />
    </div>
  `,
})
export default class CarouselExamples {
  /**
   * Each name becomes an image path, such as assets/page-header-illustrations/my-pets.png.
   */
  protected readonly slides = ['my-pets', 'appointments', 'medications'].map((name) => ({
    imageUrl: `assets/page-header-illustrations/${name}.png`,
  }));
}
