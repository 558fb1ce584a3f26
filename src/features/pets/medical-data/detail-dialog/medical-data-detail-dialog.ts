/*
 * Takes in one entry, the items to choose from and the texts, and reports the finished entry
 * through an output. It keeps the state that the dialog shares with its form, and leaves
 * `offeredSecondItems` open for a subclass to narrow.
 */
import {
  booleanAttribute,
  Component,
  computed,
  input,
  output,
  type Signal,
  signal,
} from '@angular/core';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import type { SelectItem, SelectValue } from '#design-system/select/select-value';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { MedicalDataDetailFormComponent } from '../detail-form/medical-data-detail-form';
import type { MedicalDetail } from '../medical-detail';
import type { MedicalDetailDialogResources } from '../medical-detail-dialog-resources';

/** Adds or edits one entry of the medical data. Its opener applies the result and closes it. */
@Component({
  selector: 'kal-medical-data-detail-dialog',
  imports: [KuiDialogComponent, MedicalDataDetailFormComponent],
  templateUrl: './medical-data-detail-dialog.html',
})
export default class MedicalDataDetailDialogComponent extends DialogBase {
  /** Null for a new entry. */
  readonly medicalDetail = input<MedicalDetail | null>(null);
  readonly firstDetailItems = input<readonly SelectItem[]>([]);
  readonly firstDetailFavorites = input<readonly SelectItem[]>([]);
  readonly secondDetailItems = input<readonly SelectItem[]>([]);
  readonly resourceKeys = input.required<MedicalDetailDialogResources>();
  readonly showDateInput = input(false, { transform: booleanAttribute });

  readonly saveButtonPressed = output<MedicalDetail>();

  /**
   * Starts as false, so an untouched dialog does not count as valid before a status has been
   * reported.
   */
  protected readonly isValid = signal(false);
  protected readonly firstDetail = signal<SelectValue | null>(null);
  /**
   * The wide type is needed: inferred, it would be an input signal, and a subclass could not
   * override it with a computed one.
   */
  protected readonly offeredSecondItems: Signal<readonly SelectItem[]> = this.secondDetailItems;
  /**
   * The presence of an entry alone decides between the two titles, so a new entry must be passed
   * as null.
   */
  protected readonly dialogTitle = computed(() => {
    const { dialogTitleAdd, dialogTitleEdit } = this.resourceKeys();
    return this.medicalDetail() ? dialogTitleEdit : dialogTitleAdd;
  });
}
