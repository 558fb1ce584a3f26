/*
 * Checks the order of the finance list on plain objects, without a backend. The mapping runs
 * first, because its output order settles ties.
 */
import type { InvoiceDto, StatementDto } from '#api/finances';
import { DefaultFinancesService } from './default-finances-service';

it('orders by date, then invoices by creation, and else keeps the order of building', () => {
  const issuer = { veterinarianId: 'park', mentionedVeterinarianIds: [] as string[] };
  const invoice = (id: string, invoiceDate: string, createdUtc: string) => {
    const mostRecent = { ...issuer, id, invoiceDate, createdUtc } as InvoiceDto;
    return { mostRecent, all: [mostRecent] };
  };
  const statement = (id: string, dateCurrentUtc: string) =>
    ({ ...issuer, id, dateCurrentUtc }) as StatementDto;
  // The empty map leaves the issuers unknown, which neither mapping nor sorting minds.
  const items = DefaultFinancesService.mapFinancesIntoViewModel(
    {
      invoices: [
        invoice('created earlier', '2025-03-01T10:00:00.000Z', '2025-03-02T00:00:00.000Z'),
        invoice('created later', '2025-03-01T10:00:00.000Z', '2025-03-03T00:00:00.000Z'),
      ],
      statements: [
        statement('same second', '2025-03-01T10:00:00.900Z'),
        statement('a second later', '2025-03-01T10:00:01.000Z'),
      ],
    },
    new Map(),
    { featuresPerVet: {} },
  );
  const sorted = items.sort((a, b) => DefaultFinancesService.sortFinances(a, b));
  // 10:00:00.900 falls into the same second as the invoices, so the statement ties with them. It
  // stays behind because the mapping puts invoices first and `sort` is stable.
  expect(sorted.map(({ id }) => id)).toEqual([
    'a second later',
    'created later',
    'created earlier',
    'same second',
  ]);
});
