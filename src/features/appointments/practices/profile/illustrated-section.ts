import { booleanAttribute, Component, input } from '@angular/core';

/** The content of a profile's section, with a decorative picture at the end of the row. */
@Component({
  selector: 'kal-illustrated-section',
  template: `
    <div class="min-w-0 grow"><ng-content /></div>
    <img
      class="size-16 shrink-0 max-[22rem]:hidden sm:size-32"
      alt=""
      [class.max-sm:hidden]="wide()"
      [src]="picture()"
    />
  `,
  host: { class: 'flex items-center gap-3 sm:gap-6' },
})
export class IllustratedSectionComponent {
  readonly picture = input.required<string>();
  /** On a phone the content needs the whole row, and the picture is left out. */
  readonly wide = input(false, { transform: booleanAttribute });
}
