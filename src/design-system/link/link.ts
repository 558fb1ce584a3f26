/*
 * Looks like a link but is a native button without an address, so a browser offers no new tab or
 * copying of a target for it. A click goes to `triggered` of `Pressable`, and `linkColors` picks
 * the colours from the reverted and disabled states.
 */
import { Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { linkColors, Pressable } from '../button/pressable';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';
import type { TextAlignment } from '../text/text-classes';

/** A link in running text. */
@Component({
  selector: 'kui-link',
  imports: [KuiIconComponent, KuiTextComponent],
  template: `
    <button
      type="button"
      class="inline-flex min-w-0 items-center gap-1 rounded-sm [text-align:inherit] wrap-break-word underline underline-offset-2 transition-colors hover:no-underline focus-visible:no-underline"
      [class]="colors()"
      [disabled]="disabled()"
      (click)="triggered($event)"
    >
      @if (iconName(); as icon) {
        <kui-icon [iconName]="icon" />
      }
      <kui-text class="min-w-0" [fontStyle]="fontStyle()" [textAlignment]="textAlign()"
        ><ng-content
      /></kui-text>
    </button>
  `,
  host: { class: 'inline-flex max-w-full' },
})
export class KuiLinkComponent extends Pressable {
  readonly iconName = input<IconName>();
  readonly size = input<'xs' | 'sm' | 'base' | 'lg'>('base');
  readonly textAlign = input<TextAlignment | 'none'>('none');

  /**
   * Size 'sm' gives 'text_sm'. `as const` keeps the type to the four possible names instead of a
   * plain string, so a new size also needs a font style of that name.
   */
  protected readonly fontStyle = computed(() => `text_${this.size()}` as const);
  protected readonly colors = computed(() => linkColors(this.reverted, this.disabled()));
}
