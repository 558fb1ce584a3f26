import { Component, input, output } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';

/** Resource keys. */
export interface NumberOfPatientsTexts {
  readonly question: string;
  readonly hint?: string;
  /** For one, two and three animals. */
  readonly labels: readonly string[];
}

/** The step in which a newcomer says how many animals are coming. */
@Component({
  selector: 'kal-pick-number-of-patients',
  imports: [
    KuiDividerLineComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextBlockComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  template: `
    <kal-veterinarian-bar size="sm" [veterinarian]="veterinarian()" />
    <kui-divider-line />
    <kui-text-block [title]="texts().question" [bodyText]="texts().hint ?? ''" />
    <kui-tab-button-group
      [attr.aria-label]="texts().question | translate"
      [selectedButtonIndex]="1"
      (selectedButtonIndexChange)="pick($event)"
    >
      @for (label of texts().labels; track label) {
        <kui-tab-button [label]="label" [index]="$index + 1" />
      }
    </kui-tab-button-group>
  `,
  host: { class: 'flex flex-col gap-4' },
})
export class PickNumberOfPatientsComponent {
  readonly veterinarian = input.required<VeterinarianDto>();
  readonly texts = input.required<NumberOfPatientsTexts>();

  readonly pickedNumberOfPatientsChanged = output<number>();

  protected pick(index: unknown): void {
    this.pickedNumberOfPatientsChanged.emit(Number(index));
  }
}
