import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { of } from 'rxjs';
import { formatShortDate } from '#base/dates/format-date';
import { CommonService } from '#core/contracts/common-service';
import { PatientService } from '#core/contracts/patient-service';
import { PatientModel } from '#core/models/patients/patient-model';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import type { InfoTextLevel } from '#design-system/info-text/info-text';
import { LanguageService } from '#i18n/language-service';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** What an empty row says in place of its value. */
interface Note {
  readonly text: string;
  readonly level: InfoTextLevel;
}

type Row = readonly [label: string, value: string | null | undefined, note?: Note];

const REQUIRED: Note = {
  text: 'kalmio.ui.shared.kal.kal-patient-core-data.message.required-field',
  level: 'error',
};
const RECOMMENDED: Note = { ...REQUIRED, level: 'warning' };
const OPTIONAL: Note = {
  text: 'kalmio.ui.shared.kal.kal-patient-core-data.message.optional-field',
  level: 'warning',
};

const yesOrNo = (value: boolean) =>
  value ? 'kalmio.ui.shared.text.yes' : 'kalmio.ui.shared.text.no';

/** A patient's core data for reading; with `showMessageIfEmpty` also what is missing. */
@Component({
  selector: 'kal-patient-core-data-show',
  imports: [
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    KuiHeadlineComponent,
    LoadedComponent,
  ],
  template: `
    @if (title()) {
      <kui-headline
        level="h2"
        leftButtonIconName="edit-pencil"
        [title]="title()"
        [hideLeftButton]="!editable()"
        (leftButtonPressed)="leftButtonPressed.emit()"
      />
    }
    <kal-loaded [data]="[texts, isFoodProducingVisible]">
      <kui-definition-list>
        @for (row of rows(); track row.label) {
          <kui-definition-list-item
            [label]="row.label"
            [bodyText]="row.value"
            [infoText]="row.note?.text ?? ''"
            [infoLevel]="row.note?.level"
            [infoTextHidden]="!!row.value"
          />
        }
      </kui-definition-list>
    </kal-loaded>
  `,
  host: { class: 'flex flex-col gap-2', '[attr.title]': 'null' },
})
export class PatientCoreDataShowComponent {
  private readonly commonService = inject(CommonService);
  private readonly languageService = inject(LanguageService);
  private readonly patientService = inject(PatientService);

  readonly patient = input(new PatientModel());
  readonly showMessageIfEmpty = input(false, { transform: booleanAttribute });
  readonly editable = input(false, { transform: booleanAttribute });
  readonly title = input('');

  /** The edit button of the headline was pressed. */
  readonly leftButtonPressed = output();

  /** The texts arrive translated, so they are requested again for another culture. */
  protected readonly texts = new LoadedData(
    ({ patient }) => this.commonService.onCommonModelTexts(patient),
    () => ({ patient: this.patient(), culture: this.languageService.getCulture() }),
  );
  /** Decided once, by the first patient's species. */
  protected readonly isFoodProducingVisible = new LoadedData(() => {
    const { speciesId } = this.patient();
    return speciesId ? this.patientService.isFoodProducingVisible(speciesId) : of(true);
  });

  protected readonly rows = computed(() =>
    [...this.identityRows(), ...this.animalRows(), ...this.foodProducingRows(), this.deceasedRow()]
      .map(([label, value, note]) => ({ label, value: value ?? '', note }))
      .filter(({ value }) => value || this.showMessageIfEmpty()),
  );

  private identityRows(): Row[] {
    const { name, animalSpecificData, livestockSpecificData } = this.patient();
    const [species, breed, breedType] = this.texts.value() ?? [];
    const born = livestockSpecificData?.averageDateOfBirth ?? animalSpecificData?.dateOfBirth;
    const birthDate = born && formatShortDate(born);
    return [
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.name', name, REQUIRED],
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.species', species, REQUIRED],
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.breed', breed, REQUIRED],
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.breedtype', breedType, RECOMMENDED],
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.dateofbirth', birthDate, REQUIRED],
    ];
  }

  private animalRows(): Row[] {
    const { isLivestock, animalSpecificData: animal } = this.patient();
    if (isLivestock) return [];
    const [, , , coat, gender] = this.texts.value() ?? [];
    return [
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.gender', gender, REQUIRED],
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.coat', coat, RECOMMENDED],
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.color', animal?.colorText, OPTIONAL],
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.chipno', animal?.chipNo, OPTIONAL],
      [
        'kalmio.ui.shared.kal.kal-patient-core-data.labels.studbookno',
        animal?.studBookNo,
        OPTIONAL,
      ],
      [
        'kalmio.ui.shared.kal.kal-patient-core-data.labels.eudomesticanimalspass',
        animal?.euDomesticAnimalsPass,
        OPTIONAL,
      ],
    ];
  }

  private foodProducingRows(): Row[] {
    if (!this.isFoodProducingVisible.value()) return [];
    const { foodProducing, federalOperationsUnitIdentifier } = this.patient();
    return [
      ['kalmio.ui.shared.kal.kal-patient-core-data.labels.foodproducing', yesOrNo(foodProducing)],
      [
        'kalmio.ui.shared.kal.kal-patient-core-data.labels.federal-operations-unit-identifier',
        federalOperationsUnitIdentifier,
        OPTIONAL,
      ],
    ];
  }

  private deceasedRow(): Row {
    const { isLivestock, deceased } = this.patient();
    const label = isLivestock
      ? 'kalmio.ui.shared.kal.kal-patient-core-data.labels.dissolved'
      : 'kalmio.ui.shared.kal.kal-patient-core-data.labels.deceased';
    return [label, yesOrNo(deceased)];
  }
}
