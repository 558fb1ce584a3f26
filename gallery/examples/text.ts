import { Component } from '@angular/core';
import { KuiIconComponent } from '#design-system/icon/icon';
import { KuiSpinnerComponent } from '#design-system/spinner/spinner';
import { FontStyle } from '#design-system/styling/font-style';
import { KuiTextComponent } from '#design-system/text/text';

@Component({
  imports: [KuiIconComponent, KuiSpinnerComponent, KuiTextComponent],
  template: `
    <section class="flex flex-col gap-3 p-6 wrap-anywhere">
      @for (style of styles; track style) {
        <kui-text [fontStyle]="style">{{ style }}: Bello weighs <strong>12.5 kg</strong></kui-text>
      }
      <kui-text textColor="secondary">Beagle • 6 years • 12.5 kg</kui-text>
      <kui-text class="max-w-60" lineClamp="line_clamp_2">
        Limps on the left front paw since yesterday, eats well and is as cheerful as ever.
      </kui-text>
      <div class="flex items-center gap-4">
        @for (size of iconSizes; track size) {
          <kui-icon iconName="heart" [size]="size" />
        }
        <kui-spinner class="w-8" />
      </div>
    </section>
  `,
})
export default class TextExamples {
  protected readonly styles = Object.values(FontStyle);
  protected readonly iconSizes = ['sm', 'md', 'lg'] as const;
}
