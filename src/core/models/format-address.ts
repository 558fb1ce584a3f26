import type { AddressDto } from '#api/shared-records';

/** An address in one line. A practice can lack a street. */
export function formatAddress(address: AddressDto | null | undefined): string {
  const town = [address?.postalCode, address?.city].filter(Boolean).join(' ');
  return [address?.streetHouseNumber, town].filter(Boolean).join(', ');
}
