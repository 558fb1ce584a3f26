import { booleanAttribute, Component, computed, input } from '@angular/core';

const BackgroundClasses = {
  white: 'bg-white',
  primary: 'bg-primary dark:bg-primary-dark',
} as const;
export type ImageContainerBackground = keyof typeof BackgroundClasses;

/** A frame with space around a picture, such as a practice's logo. */
@Component({
  selector: 'kui-image-container',
  template: '<ng-content select="kui-image" />',
  host: { class: 'block p-5', '[class]': 'background()', '[class.rounded-md]': '!noRounding()' },
})
export class KuiImageContainerComponent {
  readonly noRounding = input(false, { transform: booleanAttribute });
  readonly backgroundColor = input<ImageContainerBackground>('white');

  protected readonly background = computed(() => BackgroundClasses[this.backgroundColor()]);
}
