/*
 * Derives what is shown for one entry from the entry and the list it belongs to. The stored day is
 * parsed once in `day`, which feeds both the short date in the body and the title of a
 * transfusion. All values are computed, so they follow a changed entry.
 */
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { fromStoredDay } from '#base/dates/calendar-day';
import { formatShortDate } from '#base/dates/format-date';
import { escapeMarkup } from '#base/escape-markup';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { LanguageService } from '#i18n/language-service';
import { buildTranslationParameters } from '#i18n/translation-parameters';
import { nameOfChoice } from '../medical-choice';
import type { MedicalEntry, MedicalList } from '../medical-lists';

/** One entry of the medical data. A transfusion lists its details below its title. */
@Component({
  selector: 'kal-medical-entry',
  imports: [KuiDefinitionListComponent, KuiDefinitionListItemComponent, KuiInfoBoxComponent],
  templateUrl: './medical-entry.html',
})
export class MedicalEntryComponent {
  private readonly languageService = inject(LanguageService);

  readonly list = input.required<MedicalList>();
  readonly entry = input.required<MedicalEntry>();
  readonly editable = input(false, { transform: booleanAttribute });

  readonly editPressed = output();
  readonly deletePressed = output();

  protected readonly isTransfusion = computed(() => this.list().name === 'bloodTransfusions');
  /**
   * May be a resource key or a typed text, so it is not yet ready for display in every case.
   */
  protected readonly choice = computed(() => nameOfChoice(this.entry(), this.list().firstChoice));
  /**
   * Null for a missing time stamp and also for the empty text that an entry without a day can
   * hold.
   */
  private readonly day = computed(() => {
    const { timeStampUtc } = this.entry();
    return timeStampUtc ? fromStoredDay(timeStampUtc) : null;
  });
  protected readonly date = computed(() => {
    const day = this.day();
    return day ? formatShortDate(day) : '';
  });
  /**
   * Empty parts are dropped before joining: no date and the notes "mild" give "mild" without a
   * leading blank. Escaping covers the joined text, so markup typed into the notes is shown as
   * text.
   */
  protected readonly body = computed(() =>
    escapeMarkup([this.date(), this.entry().notes].filter(Boolean).join(' ')),
  );
  /**
   * The copy replaces the stored time stamp with the parsed day, so the translation parameters are
   * built from a date instead of the raw text.
   */
  protected readonly transfusionTitle = computed(() =>
    this.languageService.translate(
      'kalmio.ui.shared.kal.kal-patient-medical-data.labels.blood-transfusion.title',
      buildTranslationParameters(this.languageService, {
        bloodTransfusion: { ...this.entry(), timeStampUtc: this.day() },
      }),
    ),
  );
}
