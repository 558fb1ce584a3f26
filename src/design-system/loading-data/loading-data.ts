/*
 * Stands in for content of a given kind while it loads, and marks the host as busy for assistive
 * technology until `loadingComplete` is set.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { withReverted } from '../reverted/with-reverted';

export const LoadingData = {
  textSM: 'textSM',
  text: 'text',
  bar: 'bar',
  timeline: 'timeline',
  tiles: 'tiles',
  image: 'image',
} as const;
export type LoadingData = keyof typeof LoadingData;

/** Shows the shape of its content until that has loaded. */
@Component({
  selector: 'kui-loading-data',
  templateUrl: './loading-data.html',
  host: {
    '[class]': "layoutTransparent() ? 'contents' : 'block'",
    '[attr.aria-busy]': '!loadingComplete()',
  },
})
export class KuiLoadingDataComponent extends withReverted(MixinBase) {
  readonly type = input<LoadingData>('text');
  readonly loadingComplete = input(false, { transform: booleanAttribute });
  /**
   * When true, the host has no box of its own, and its children take part directly in the
   * surrounding flex or grid layout.
   */
  readonly layoutTransparent = input(true);

  /**
   * One width class per line. The kinds `timeline`, `tiles` and `image` have no entry.
   */
  protected readonly textLines = {
    textSM: ['w-4/6', 'w-full'],
    text: ['w-1/4', 'w-full', 'w-4/6', 'w-11/12', 'w-2/4'],
    bar: ['w-4/6', 'w-2/4'],
  };

  /**
   * These classes set the text colour, so a shape shows it only if it is painted with the current
   * colour.
   */
  protected shapeColor(): string {
    return this.reverted
      ? 'text-white/20'
      : 'text-(--background-color-prominent) dark:text-(--background-color-prominent-dark)';
  }
}
