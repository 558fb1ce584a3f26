/** Whose address it is. */
export const AddressType = {
  Company: '345fce2c-6694-4c0a-bcc5-99279ec03b8f',
  Person: '48b068ed-386e-4791-a64f-b44522598ac2',
} as const;
export type AddressType = (typeof AddressType)[keyof typeof AddressType];

/**
 * Keyed by the names, not by the ids in `AddressType`, so an id cannot look up its text directly.
 */
export const AddressTypeResourceKey = {
  Company: 'kalmio.ui.common.address-types.company',
  Person: 'kalmio.ui.common.address-types.person',
} as const;
