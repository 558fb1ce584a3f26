/*
 * Turns a list of stays abroad into info boxes, one per stay, or a short info text when the list
 * is empty. The input list flows into `rows`, which pairs each stay with its translated time span
 * and escaped place, and the template reads only these rows. The edit and delete buttons hand the
 * stay back through the outputs; nothing is changed here, so the parent has to act on them and
 * pass a new list.
 */
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import type { NonDomesticTravel } from '#api/patient-records';
import { fromStoredDay } from '#base/dates/calendar-day';
import { formatShortDate } from '#base/dates/format-date';
import { escapeMarkup } from '#base/escape-markup';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { LanguageService } from '#i18n/language-service';

/** An animal's stays abroad, in the given order. */
@Component({
  selector: 'kal-patient-details-non-domestic-travel-show',
  imports: [KuiDefinitionListItemComponent, KuiInfoBoxComponent, KuiInfoTextComponent],
  template: `
    @for (row of rows(); track row.stay.id) {
      <kui-info-box
        [title]="row.timeSpan"
        [bodyText]="row.placeMarkup"
        [editButtonVisible]="showEditDeleteButton()"
        [deleteButtonVisible]="showEditDeleteButton()"
        [expandCollapseButtonVisible]="!!row.stay.notes"
        (editButtonPressed)="editPressed.emit(row.stay)"
        (deleteButtonPressed)="deletePressed.emit(row.stay)"
      >
        <kui-definition-list-item
          class="whitespace-pre-line"
          label="kalmio.ui.shared.kal.kal-patient-medical-data.labels.notes"
          [bodyText]="row.stay.notes"
        />
      </kui-info-box>
    } @empty {
      <kui-info-text text="kalmio.ui.shared.kal.kal-patient-medical-data.message.required-field" />
    }
  `,
  host: { class: 'flex flex-col gap-2' },
})
export class PatientDetailsNonDomesticTravelShowComponent {
  private readonly languageService = inject(LanguageService);

  readonly nonDomesticTravel = input<readonly NonDomesticTravel[]>([]);
  readonly showEditDeleteButton = input(false, { transform: booleanAttribute });

  readonly editPressed = output<NonDomesticTravel>();
  readonly deletePressed = output<NonDomesticTravel>();

  /**
   * Keeps the stay beside the derived texts, so that tracking by id, the notes and both outputs
   * work with the record itself. The place is escaped after joining, because it is bound as body
   * text markup and country, separator and region all end up in it.
   */
  protected readonly rows = computed(() =>
    this.nonDomesticTravel().map((stay) => ({
      stay,
      timeSpan: this.getTimeSpan(stay),
      placeMarkup: escapeMarkup(this.getTranslatedTravelCountryAndRegion(stay)),
    })),
  );

  /**
   * Passes both parameters whichever key is chosen; a missing date becomes an empty text, and
   * `timeSpanKey` picks the wording that fits.
   */
  private getTimeSpan(stay: NonDomesticTravel): string {
    const format = (date?: string | null) => (date ? formatShortDate(fromStoredDay(date)) : '');
    return this.languageService.translate(timeSpanKey(stay), [
      { name: 'startDate', text: format(stay.startUtc) },
      { name: 'endDate', text: format(stay.endUtc) },
    ]);
  }

  private getTranslatedTravelCountryAndRegion(stay: NonDomesticTravel): string {
    const country = this.languageService.translate(stay.countryResourceKey ?? '');
    const separator = this.languageService.translate(
      'kalmio.ui.shared.kal.kal-patient-medical-data.labels.separator',
    );
    // Dropping empty parts first keeps the separator from standing alone: a country with a region
    // gives both with the separator between, a country without a region gives just the country.
    return [country, stay.regionText].filter(Boolean).join(separator);
  }
}

/**
 * Chooses one of four wordings by which dates are present. A start of 2024-05-01 with a null end
 * gives the start-only key. An empty string counts as absent, as it does in `getTimeSpan`, so key
 * and texts agree.
 */
function timeSpanKey({ startUtc, endUtc }: NonDomesticTravel): string {
  if (startUtc) {
    return endUtc
      ? 'kalmio.ui.shared.kal.kal-patient-extended-medical-data.labels.non-domestic-travel-start-and-end'
      : 'kalmio.ui.shared.kal.kal-patient-extended-medical-data.labels.non-domestic-travel-start-only';
  }
  return endUtc
    ? 'kalmio.ui.shared.kal.kal-patient-extended-medical-data.labels.non-domestic-travel-end-only'
    : 'kalmio.ui.shared.kal.kal-patient-extended-medical-data.labels.non-domestic-travel-none';
}
