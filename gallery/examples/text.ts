import { Component } from '@angular/core';
import { FontStyle } from '#design-system/styling/font-style';
import { KuiTextComponent } from '#design-system/text/text';

@Component({
  imports: [KuiTextComponent],
  template: `
    <section class="flex flex-col gap-3 p-6 wrap-anywhere">
      @for (style of styles; track style) {
        <kui-text [fontStyle]="style">{{ style }}: Bello weighs <strong>12.5 kg</strong></kui-text>
      }
      <kui-text textColor="secondary">Beagle • 6 years • 12.5 kg</kui-text>
    </section>
  `,
})
export default class TextExamples {
  protected readonly styles = Object.values(FontStyle);
}
