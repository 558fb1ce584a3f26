import type { StatementDto } from '#api/finances';
import type { VeterinarianDto } from '#api/veterinarian';
import type { PatientModel } from '../patients/patient-model';
import type { FinanceListItemType } from './finance-list-item-type';
import type { InvoiceView } from './invoice-view';

export class StatementView {
  constructor(
    readonly statement: StatementDto,
    readonly veterinarian: VeterinarianDto | undefined,
  ) {}
}

/** One entry of the finances list; it has either an invoice view or a statement view. */
export class FinanceListItem {
  constructor(
    readonly type: FinanceListItemType,
    readonly dateForSorting: Date,
    /** Undefined when the backend no longer returns the practice. */
    readonly veterinarian: VeterinarianDto | undefined,
    readonly patients: PatientModel[],
    readonly invoiceView: InvoiceView | null,
    readonly statementView: StatementView | null,
    /** Further practices that the document names. */
    readonly mentionedVeterinarians?: VeterinarianDto[],
  ) {}

  get id(): string {
    return this.invoiceView?.mostRecent.invoice.id ?? this.statementView?.statement.id ?? '';
  }

  getVeterinarians(): VeterinarianDto[] {
    return [this.veterinarian, ...(this.mentionedVeterinarians ?? [])].filter(
      (practice) => !!practice,
    );
  }
}
