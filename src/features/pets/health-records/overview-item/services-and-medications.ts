/*
 * Lists what was done and dispensed at a visit as definition list items. For each line the
 * template asks `getLabel` for amount and unit and `getExternalNoteText` for the note meant for
 * the owner, while the description is shown as it is. Both methods depend only on the line and the
 * language and formatting services, and keep no state.
 */
import { Component, inject, input } from '@angular/core';
import { MedicationNoteType } from '#api/enumerations';
import type { HealthRecordServiceMedicationDto } from '#api/health-record';
import { FormatService } from '#core/contracts/format-service';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { LanguageService } from '#i18n/language-service';
import { buildTranslationParameters } from '#i18n/translation-parameters';

/** What the practice did and dispensed at a visit. Its internal notes are never shown. */
@Component({
  selector: 'kal-services-and-medications',
  imports: [KuiDefinitionListComponent, KuiDefinitionListItemComponent],
  template: `
    <kui-definition-list
      title="kalmio.ui.dashboard.health-record.health-record-detail.health-record-data.headline"
      startAlternationIdx="1"
    >
      @for (line of servicesAndMedications(); track line) {
        <kui-definition-list-item
          [label]="getLabel(line)"
          [bodyText]="line.description"
          [infoText]="getExternalNoteText(line)"
        />
      }
    </kui-definition-list>
  `,
})
export class ServicesAndMedicationsComponent {
  private readonly languageService = inject(LanguageService);
  private readonly formatService = inject(FormatService);

  readonly servicesAndMedications = input<readonly HealthRecordServiceMedicationDto[]>([]);

  protected getLabel({ amount, unit }: HealthRecordServiceMedicationDto): string {
    // The amount is turned into text before it is translated, so that the decimal sign follows the
    // culture: 0.3 reads 0,3 in German. The unit goes in unchanged.
    const servicesMedication = { amount: this.formatService.formatAmount(amount), unit };
    // The unit decides the wording: a line of 0.3 with the unit ml uses the text for medications,
    // while a line with a missing or empty unit uses the one for services.
    return this.languageService.translate(
      unit
        ? 'kalmio.ui.dashboard.health-record.health-record-detail.health-record-data.medications'
        : 'kalmio.ui.dashboard.health-record.health-record-detail.health-record-data.services',
      buildTranslationParameters(this.languageService, { servicesMedication }),
    );
  }

  protected getExternalNoteText({ notes }: HealthRecordServiceMedicationDto): string {
    // Takes the first external note; notes of other types and further external ones are passed
    // over. This selection is what keeps internal notes off the page.
    const note = notes?.find(({ type }) => type === MedicationNoteType.External);
    // Covers missing notes, an empty list and a list without an external note, so that no label
    // appears without a text behind it.
    if (!note) return '';
    return this.languageService.translate('kalmio.ui.dashboard.health-record.external-note', [
      { name: 'EXTERNAL_NOTE', text: note.text },
    ]);
  }
}
