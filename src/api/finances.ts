import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';
import type { AttachedMessageDto, DocumentDto } from './shared-records';

/** One version of an invoice; with a negative total, of a credit note. */
export interface InvoiceDto {
  id: string;
  invoiceNumber: string;
  invoiceDate: string;
  createdUtc: string;
  veterinarianId: string;
  mentionedVeterinarianIds: string[] | null;
  patientIds: string[] | null;
  grossAmount: number;
  paidAmount: number;
  currencyAsIso4217: string;
  /** The owner has paid online; the practice may not have the money yet. */
  alreadyPaidViaKalmio: boolean;
  /** Null before the first online payment. */
  lastPaymentSuccessful: boolean | null;
  paymentWasReceivedByVet: boolean;
  canceled: boolean;
  dunningStateId: string;
  dunningStateResourceKey: string;
  isDunningLetter: boolean;
  attachedMessage: AttachedMessageDto | null;
  document: DocumentDto | null;
}

export interface InvoiceVersionsDto {
  mostRecent: InvoiceDto;
  /** Every version, with the most recent one and the dunning letters. */
  all: InvoiceDto[];
}

export interface StatementDto {
  id: string;
  veterinarianId: string;
  mentionedVeterinarianIds: string[] | null;
  dateCurrentUtc: string;
  datePreviousUtc: string;
  balanceCurrent: number;
  balancePrevious: number;
  sumDebt: number;
  sumPayment: number;
  currencyAsIso4217: string;
  attachedMessage: AttachedMessageDto | null;
  document: DocumentDto | null;
}

export interface FinanceInformationDto {
  invoices: InvoiceVersionsDto[];
  statements: StatementDto[];
}

@Service()
export class FinancesBackendService extends RestBackendService {
  getFinanceInformation(...session: Session): Observable<FinanceInformationDto> {
    return this.request('GET /api/finance', 'getFinanceInformation', { session });
  }

  getInvoice(
    veterinarianId: string,
    invoiceNumber: string,
    ...session: Session
  ): Observable<InvoiceVersionsDto> {
    return this.request('GET /api/finance/invoice/{veterinarianId}/{invoiceNumber}', 'getInvoice', {
      session,
      path: { veterinarianId, invoiceNumber },
    });
  }

  getStatement(statementId: string, ...session: Session): Observable<StatementDto> {
    return this.request('GET /api/finance/statement/{statementId}', 'getStatement', {
      session,
      path: { statementId },
    });
  }
}
