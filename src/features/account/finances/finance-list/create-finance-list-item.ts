/*
 * Turns one invoice or statement into a list item with a common shape. The type selects the
 * document to read, and exactly one of the two views is set in the result. A document that is
 * missing for its type raises an error.
 */
import type { InvoiceVersionsDto, StatementDto } from '#api/finances';
import type { EffectiveFeaturesDto } from '#api/user';
import type { VeterinarianDto } from '#api/veterinarian';
import { FinanceListItem, StatementView } from '#core/models/finances/finance-list-item';
import { FinanceListItemType } from '#core/models/finances/finance-list-item-type';
import { InvoiceView } from '#core/models/finances/invoice-view';
import type { PatientModel } from '#core/models/patients/patient-model';
import { FeatureId } from '#core/models/type-identifiers/feature-id';

/**
 * Builds the item from `statement` for the type `Statement`, else from `invoice`. Without
 * `effectiveFeatures` the invoice cannot be paid online.
 */
export function createFinanceListItem(
  type: FinanceListItemType,
  veterinarian: VeterinarianDto | undefined,
  patients: PatientModel[],
  invoice: InvoiceVersionsDto | null,
  statement: StatementDto | null,
  effectiveFeatures?: EffectiveFeaturesDto | null,
  mentionedVeterinarians?: VeterinarianDto[],
): FinanceListItem {
  // Fixes the arguments that both kinds share; the date is what differs by document.
  const item = (
    date: string,
    invoiceView: InvoiceView | null,
    statementView: StatementView | null,
  ) =>
    new FinanceListItem(
      type,
      new Date(date),
      veterinarian,
      patients,
      invoiceView,
      statementView,
      mentionedVeterinarians,
    );

  if (type === FinanceListItemType.Statement) {
    if (!statement) throw new Error('statement is missing');
    return item(statement.dateCurrentUtc, null, new StatementView(statement, veterinarian));
  }
  if (!invoice) throw new Error('invoice is missing');
  // Becomes undefined if the practice, the features or the practice's entry is missing, and the
  // next line turns that into false.
  const features = veterinarian && effectiveFeatures?.featuresPerVet[veterinarian.id];
  const offersOnlinePayment = features?.includes(FeatureId.OnlinePayment) ?? false;
  const view = new InvoiceView(invoice, veterinarian, offersOnlinePayment);
  // The latest version sets the date, while the view receives the whole invoice with its versions.
  return item(invoice.mostRecent.invoiceDate, view, null);
}
