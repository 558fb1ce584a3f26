/*
 * Reads the invoices and statements of an owner, as a whole or one by one, and changes nothing. A
 * single item is sought only in the owner's own list, so a foreign one gives a 404.
 */
import type { FinancesBackendService } from '#api/finances';
import { type Operations, refuse } from './operations.ts';

export const finances: Operations<FinancesBackendService> = {
  getFinanceInformation: {
    endpoint: 'GET /api/finance',
    answer: ({ world, owner }) => ({
      invoices: world.invoices.of(owner),
      statements: world.statements.of(owner),
    }),
  },
  getInvoice: {
    endpoint: 'GET /api/finance/invoice/{veterinarianId}/{invoiceNumber}',
    answer({ world, owner, path: { veterinarianId, invoiceNumber } }) {
      // The number alone does not identify an invoice here: the practice must match too, and both
      // are taken from the most recent version.
      const invoice = world.invoices
        .of(owner)
        .find(
          ({ mostRecent }) =>
            mostRecent.veterinarianId === veterinarianId &&
            mostRecent.invoiceNumber === invoiceNumber,
        );
      return invoice ?? refuse(404, `the owner has no invoice ${invoiceNumber} of this practice`);
    },
  },
  getStatement: {
    endpoint: 'GET /api/finance/statement/{statementId}',
    answer({ world, owner, path: { statementId } }) {
      const statement = world.statements.of(owner).find(({ id }) => id === statementId);
      return statement ?? refuse(404, `the owner has no statement ${statementId}`);
    },
  },
};
