/**
 * A payment source that the application has made at the payment provider carries a proof of that in
 * its metadata, encrypted with `kalmioSecret`. The secret is random, so few rounds are enough.
 */
export const PaymentSourceProof = {
  metadataKey: 'kalmio_auth',
  hash: 'SHA-256',
  iterations: 10_000,
} as const;
