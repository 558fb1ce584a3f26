/*
 * Loads the owner's invoices and statements and turns them into one sorted list. The documents
 * come first, because they name the practices whose details and features are then requested.
 * Mapping and sorting are static and work on their arguments alone, so they need no injected
 * service. A single invoice can also be fetched by its number and practice.
 */
import { inject, Injectable } from '@angular/core';
import {
  type FinanceInformationDto,
  FinancesBackendService,
  type InvoiceDto,
  type InvoiceVersionsDto,
  type StatementDto,
} from '#api/finances';
import type { EffectiveFeaturesDto } from '#api/user';
import type { VeterinarianDto } from '#api/veterinarian';
import { FinancesService } from '#core/contracts/finances-service';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { FinanceListItemType } from '#core/models/finances/finance-list-item-type';
import { FeatureId } from '#core/models/type-identifiers/feature-id';
import { BackendSession } from '#core/services/backend-session';
import { createFinanceListItem } from './create-finance-list-item';

/**
 * Drops the milliseconds, so 10:00:00.900 and 10:00:00.000 compare as equal.
 */
const wholeSeconds = (date: Date) => Math.floor(date.getTime() / 1000);

@Injectable()
export class DefaultFinancesService extends FinancesService {
  private readonly session = inject(BackendSession);
  private readonly financesBackendService = inject(FinancesBackendService);
  private readonly veterinariansService = inject(VeterinarianService);
  private readonly userService = inject(UserService);

  async getFinancesViewModels(): Promise<FinanceListItem[]> {
    // The session supplies the trailing arguments of the backend call, which are passed through
    // unchanged.
    const finances = await this.session.promise((...session) =>
      this.financesBackendService.getFinanceInformation(...session),
    );
    const ids = DefaultFinancesService.getDistinctVeterinarianIds(finances);
    // Both requests need the ids but not each other, so they run side by side. If either fails,
    // the whole call fails.
    const [veterinarians, features] = await Promise.all([
      this.veterinariansService.getVeterinariansMap(ids, (id) => id),
      this.userService.getEffectiveFeatureSettingsForUserAndVeterinarian(ids, [
        FeatureId.OnlinePayment,
      ]),
    ]);
    const items = DefaultFinancesService.mapFinancesIntoViewModel(
      finances,
      veterinarians,
      features,
    );
    return items.sort((a, b) => DefaultFinancesService.sortFinances(a, b));
  }

  /**
   * The backend takes the practice before the invoice number, the reverse of the order here.
   */
  getInvoice(invoiceNumber: string, veterinarianId: string): Promise<InvoiceVersionsDto> {
    return this.session.promise((...session) =>
      this.financesBackendService.getInvoice(veterinarianId, invoiceNumber, ...session),
    );
  }

  /** Every practice that issued a document or is mentioned on one. */
  static getDistinctVeterinarianIds({ invoices, statements }: FinanceInformationDto): string[] {
    // An invoice counts with its most recent version; practices named just on older versions are
    // not collected.
    const documents = [...invoices.map(({ mostRecent }) => mostRecent), ...statements];
    const ids = documents.flatMap((document) => [
      document.veterinarianId,
      ...(document.mentionedVeterinarianIds ?? []),
    ]);
    // The set removes repeats and keeps the order of first appearance.
    return [...new Set(ids)];
  }

  /**
   * Puts invoices before statements, an order that survives sorting wherever two items tie.
   */
  static mapFinancesIntoViewModel(
    { invoices, statements }: FinanceInformationDto,
    veterinarians: ReadonlyMap<string, VeterinarianDto>,
    features: EffectiveFeaturesDto,
  ): FinanceListItem[] {
    const { Credit, Invoice, Statement } = FinanceListItemType;
    // Gives undefined for a practice that is not in the map; the item is built all the same.
    const issuerOf = (document: InvoiceDto | StatementDto) =>
      veterinarians.get(document.veterinarianId);
    // Unknown practices are left out: for the ids 'a' and 'x' with just 'a' in the map, the result
    // holds one practice.
    const mentionedOn = (document: InvoiceDto | StatementDto) =>
      (document.mentionedVeterinarianIds ?? []).flatMap((id) => veterinarians.get(id) ?? []);
    return [
      ...invoices.map((invoice) => {
        const { mostRecent } = invoice;
        // A negative total makes the document a credit; zero is still an invoice.
        const type = mostRecent.grossAmount < 0 ? Credit : Invoice;
        return createFinanceListItem(
          type,
          issuerOf(mostRecent),
          [],
          invoice,
          null,
          features,
          mentionedOn(mostRecent),
        );
      }),
      ...statements.map((statement) =>
        createFinanceListItem(
          Statement,
          issuerOf(statement),
          [],
          null,
          statement,
          features,
          mentionedOn(statement),
        ),
      ),
    ];
  }

  /** Newest first; of two invoices with the same date, the one created later. */
  static sortFinances(a: FinanceListItem, b: FinanceListItem): number {
    // Undefined for a statement, which has no invoice view.
    const first = a.invoiceView?.mostRecent.invoice;
    const second = b.invoiceView?.mostRecent.invoice;
    // The check of `first` keeps two statements out of this branch, where both dates would be
    // undefined and so equal. For invoices of the same date, creation on 3 March against 2 March
    // gives -86400000, which puts the later one first. Other pairs are compared by whole seconds,
    // and a result of 0 keeps their existing order.
    return first && first.invoiceDate === second?.invoiceDate
      ? Date.parse(second.createdUtc) - Date.parse(first.createdUtc)
      : wholeSeconds(b.dateForSorting) - wholeSeconds(a.dateForSorting);
  }
}
