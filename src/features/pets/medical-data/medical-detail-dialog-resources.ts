/** The resource keys in which the detail dialogs of the five lists differ. */
export interface MedicalDetailDialogResources {
  /**
   * These fields hold keys to look up, not finished texts, so a wrong key still compiles as any
   * other string would.
   */
  readonly dialogTitleAdd: string;
  readonly dialogTitleEdit: string;
  /**
   * Required, as each entry of MEDICAL_LISTS has a firstChoice to label.
   */
  readonly firstDetailSelectLabel: string;
  readonly firstDetailWarningCustomValue: string;
  /**
   * Set together with the next key, and only for blood transfusions, the one list with a
   * secondChoice. A list that gains a second choice needs both keys, but the compiler does not ask
   * for them because they are optional.
   */
  readonly secondDetailSelectLabel?: string;
  readonly secondDetailWarningCustomValue?: string;
}

/**
 * The two titles come from a key group of this modal alone, while the label and the warning come
 * from the group shared by all five lists.
 */
export const intolerancesOrAllergiesDialogResources: MedicalDetailDialogResources = {
  dialogTitleAdd:
    'kalmio.ui.shared.kal.kal-patient-medical-data-intolerances-or-allergies-modal.headline-add',
  dialogTitleEdit:
    'kalmio.ui.shared.kal.kal-patient-medical-data-intolerances-or-allergies-modal.headline-edit',
  firstDetailSelectLabel:
    'kalmio.ui.shared.kal.kal-patient-medical-data.labels.select.intolerances-or-allergies',
  firstDetailWarningCustomValue:
    'kalmio.ui.shared.kal.kal-patient-medical-data.messages.warning.no-match-for-intolerance-or-allergy',
};

/**
 * The label and the warning use the singular here, whereas the label for intolerances is plural,
 * so a key cannot be derived from the name of its list.
 */
export const preExistingConditionsDialogResources: MedicalDetailDialogResources = {
  dialogTitleAdd:
    'kalmio.ui.shared.kal.kal-patient-medical-data-pre-existing-conditions-modal.headline-add',
  dialogTitleEdit:
    'kalmio.ui.shared.kal.kal-patient-medical-data-pre-existing-conditions-modal.headline-edit',
  firstDetailSelectLabel:
    'kalmio.ui.shared.kal.kal-patient-medical-data.labels.select.pre-existing-condition',
  firstDetailWarningCustomValue:
    'kalmio.ui.shared.kal.kal-patient-medical-data.messages.warning.no-match-for-pre-existing-condition',
};

/**
 * The warning key ends in "medication", not in "medication-information" like the others.
 */
export const medicationInformationDialogResources: MedicalDetailDialogResources = {
  dialogTitleAdd:
    'kalmio.ui.shared.kal.kal-patient-medical-data-medication-information-modal.headline-add',
  dialogTitleEdit:
    'kalmio.ui.shared.kal.kal-patient-medical-data-medication-information-modal.headline-edit',
  firstDetailSelectLabel:
    'kalmio.ui.shared.kal.kal-patient-medical-data.labels.select.medication-information',
  firstDetailWarningCustomValue:
    'kalmio.ui.shared.kal.kal-patient-medical-data.messages.warning.no-match-for-medication',
};

/**
 * Titles and warning say "surgery", the label says "surgeries".
 */
export const surgeryDialogResources: MedicalDetailDialogResources = {
  dialogTitleAdd: 'kalmio.ui.shared.kal.kal-patient-medical-data-surgery-modal.headline-add',
  dialogTitleEdit: 'kalmio.ui.shared.kal.kal-patient-medical-data-surgery-modal.headline-edit',
  firstDetailSelectLabel: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.select.surgeries',
  firstDetailWarningCustomValue:
    'kalmio.ui.shared.kal.kal-patient-medical-data.messages.warning.no-match-for-surgery',
};

/**
 * The first detail is the donor's species and the second its blood group, in the same order as
 * firstChoice and secondChoice in MEDICAL_LISTS. Both labels lie directly under "labels", not
 * under "labels.select".
 */
export const bloodTransfusionDialogResources: MedicalDetailDialogResources = {
  dialogTitleAdd:
    'kalmio.ui.shared.kal.kal-patient-medical-data-blood-transfusion-modal.headline-add',
  dialogTitleEdit:
    'kalmio.ui.shared.kal.kal-patient-medical-data-blood-transfusion-modal.headline-edit',
  firstDetailSelectLabel: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.species',
  firstDetailWarningCustomValue:
    'kalmio.ui.shared.kal.kal-patient-medical-data.messages.warning.no-match-for-species',
  secondDetailSelectLabel: 'kalmio.ui.shared.kal.kal-patient-medical-data.labels.blood-group',
  secondDetailWarningCustomValue:
    'kalmio.ui.shared.kal.kal-patient-medical-data.messages.warning.no-match-for-blood-group',
};
