/*
 * Loads the medical data of an animal, lets the user change a copy, and emits the differences on
 * saving. The blood group is edited in place, while list entries go through a detail dialog whose
 * result is turned back into an entry. Both paths end in `draft`, and `save` compares that with
 * the loaded value, which therefore has to stay unaltered.
 */
import { Component, effect, inject, input, linkedSignal, output, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { BloodGroupEntry, MedicalData } from '#api/patient-records';
import { GuidHelper } from '#base/guid-helper';
import { PatientService } from '#core/contracts/patient-service';
import { changesBetween, type RecordChanges } from '#core/models/patients/record-changes';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectValue } from '#design-system/select/select-value';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { MedicalEntryComponent } from '../entry/medical-entry';
import {
  CHOICE_FIELDS,
  type ChoiceFields,
  readChoice,
  type StoredChoices,
  writeChoice,
} from '../medical-choice';
import type { MedicalDetail } from '../medical-detail';
import {
  MEDICAL_LISTS,
  type MedicalEntry,
  type MedicalList,
  sortMedicalData,
} from '../medical-lists';
import { MedicalOptions } from './medical-options';

/**
 * The imports sit in functions so that a dialog's code is fetched when it is first opened.
 */
const loadDetailDialog = () => import('../detail-dialog/medical-data-detail-dialog');
const loadTransfusionDialog = () =>
  import('../detail-dialog/medical-data-detail-blood-transfusion-dialog');

/** Edits a draft of an animal's medical data. Its opener saves the changes and closes it with `closeAfter`. */
@Component({
  selector: 'kal-medical-data-edit-dialog',
  imports: [
    KuiButtonComponent,
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiSelectComponent,
    LoadedComponent,
    MedicalEntryComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './medical-data-edit-dialog.html',
})
export default class MedicalDataEditDialogComponent extends DialogBase {
  private readonly patientService = inject(PatientService);
  private readonly languageService = inject(LanguageService);
  private readonly openDialog = dialogOpener();

  readonly patientId = input.required<string>();

  readonly saveButtonPressed = output<RecordChanges<MedicalData>>();

  protected readonly lists = MEDICAL_LISTS;
  protected readonly medicalData = new LoadedData(
    (patientId) => this.patientService.getPatientMedicalData(patientId).then(sortMedicalData),
    this.patientId,
  );
  /**
   * Can be written like a signal, but starts again from the loaded value whenever that changes,
   * which discards unsaved edits.
   */
  protected readonly draft = linkedSignal(() => this.medicalData.value());
  protected readonly options = new MedicalOptions(this.patientId);
  protected readonly bloodGroup = new FormControl<SelectValue | null>(null);

  constructor() {
    super();
    // Follows the loaded value and not the draft, so the user's own changes do not set the field
    // again. `untracked` also keeps signals read during translation from resetting it.
    effect(() => {
      const stored = this.medicalData.value()?.bloodGroup;
      untracked(() => this.bloodGroup.setValue(this.readChoice(stored, CHOICE_FIELDS.bloodGroup)));
    });
  }

  /**
   * Emits nothing until the data has loaded, as there is nothing to compare with.
   */
  protected save(): void {
    const [loaded, draft] = [this.medicalData.value(), this.draft()];
    if (loaded && draft) this.saveButtonPressed.emit(changesBetween(loaded, draft));
  }

  protected bloodGroupChanged(value: SelectValue | null): void {
    const choice = writeChoice(value, CHOICE_FIELDS.bloodGroup, this.options.bloodGroups());
    // A cleared field or a label of blanks removes the blood group: "  " trims to an empty text
    // and gives undefined. Any other value becomes a new entry with a new id, even when it
    // replaces an existing one.
    const bloodGroup = value?.label.trim()
      ? ({ id: GuidHelper.GenerateGuid(), ...choice } as BloodGroupEntry)
      : undefined;
    this.draft.update((draft) => draft && { ...draft, bloodGroup });
  }

  /** Without an entry, the result is added to the list. */
  protected async openDetailDialog(list: MedicalList, entry?: MedicalEntry): Promise<void> {
    const { options } = this;
    // A list with a second choice needs the dialog that ties blood groups to the donor species.
    // Favorites are passed only for a new entry, since an edited one already has its choice.
    const dialog = await this.openDialog(
      list.secondChoice ? loadTransfusionDialog : loadDetailDialog,
      () => ({
        medicalDetail: entry ? this.getDetailModel(list, entry) : null,
        firstDetailItems: options.toItems(options.firstChoicesOf(list)),
        firstDetailFavorites: options.toItems(entry ? [] : options.suggestionsFor(list)),
        secondDetailItems: options.toItems(list.secondChoice ? options.bloodGroups() : []),
        resourceKeys: list.resources,
        showDateInput: list.isDated,
      }),
    );
    dialog?.events.saveButtonPressed.subscribe((detail) => {
      const result = this.toEntry(list, detail, entry);
      // The edited entry is found by object identity, so `entry` must be the very object in the
      // draft. A copy with the same id would match nothing and the edit would be lost.
      this.changeList(list, (entries) =>
        entry ? entries.map((one) => (one === entry ? result : one)) : [...entries, result],
      );
      dialog.instance.close();
    });
  }

  /**
   * Compares by identity as well, so entries with equal contents are not removed together.
   */
  protected deleteEntry(list: MedicalList, entry: MedicalEntry): void {
    this.changeList(list, (entries) => entries.filter((one) => one !== entry));
  }

  /**
   * Every change of a list passes through here, so the order is restored each time. `change` must
   * return a new array, because the one it receives may still belong to the loaded data. Before
   * loading, the draft stays undefined.
   */
  private changeList(
    { name }: MedicalList,
    change: (entries: readonly MedicalEntry[]) => MedicalEntry[],
  ): void {
    this.draft.update(
      (draft) => draft && sortMedicalData({ ...draft, [name]: change(draft[name]) }),
    );
  }

  private getDetailModel(
    { firstChoice, secondChoice }: MedicalList,
    entry: MedicalEntry,
  ): MedicalDetail {
    return {
      id: entry.id,
      firstDetailItem: this.readChoice(entry, firstChoice),
      secondDetailItem: secondChoice && this.readChoice(entry, secondChoice),
      timeStampUtc: entry.timeStampUtc,
      notes: entry.notes,
    };
  }

  /** An edited entry keeps the fields that the form does not know. */
  private toEntry(list: MedicalList, detail: MedicalDetail, edited?: MedicalEntry): MedicalEntry {
    const { options } = this;
    // Later spreads win, so the old entry has to come first. Changing a surgery from a list item
    // to the typed text "Hip" sets `surgeryId` and `surgeryResourceKey` to null and `customText`
    // to "Hip", while `id` and `sortOrder` stay. A dated list without a chosen day stores an empty
    // text.
    return {
      ...(edited ?? { id: GuidHelper.GenerateGuid(), sortOrder: null }),
      ...writeChoice(
        detail.firstDetailItem,
        list.firstChoice,
        options.firstChoicesOf(list),
        edited,
      ),
      ...(list.secondChoice &&
        writeChoice(detail.secondDetailItem, list.secondChoice, options.bloodGroups(), edited)),
      ...(list.isDated && { timeStampUtc: detail.timeStampUtc ?? '' }),
      notes: detail.notes,
    };
  }

  /**
   * Supplies the current language, since entries store resource keys and the select fields need
   * labels.
   */
  private readChoice(entry: StoredChoices | undefined, fields: ChoiceFields): SelectValue | null {
    return readChoice(entry, fields, (key) => this.languageService.translate(key));
  }
}
