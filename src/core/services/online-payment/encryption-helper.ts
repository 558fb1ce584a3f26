import { PaymentSourceProof } from '#api/payment-source-proof';

const KEY_DERIVATION = 'PBKDF2';
const CIPHER = 'AES-CBC';

const toHex = (bytes: Uint8Array) =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');

/** Protects what the application writes to a new payment source, so that the backend can recognise it. */
export class EncryptionHelper {
  /** Salt, initialisation vector and cipher text in hexadecimal digits, and all of that in Base64. */
  static async Encrypt(plaintext: string, passphrase: string): Promise<string> {
    const encoder = new TextEncoder();
    const salt = toHex(crypto.getRandomValues(new Uint8Array(16)));
    const vector = crypto.getRandomValues(new Uint8Array(16));
    const secret = await crypto.subtle.importKey(
      'raw',
      encoder.encode(passphrase),
      KEY_DERIVATION,
      false,
      ['deriveKey'],
    );
    const { hash, iterations } = PaymentSourceProof;
    const key = await crypto.subtle.deriveKey(
      { name: KEY_DERIVATION, hash, iterations, salt: encoder.encode(salt) },
      secret,
      { name: CIPHER, length: 256 },
      false,
      ['encrypt'],
    );
    const content = await crypto.subtle.encrypt(
      { name: CIPHER, iv: vector },
      key,
      encoder.encode(plaintext),
    );
    return btoa(salt + toHex(vector) + toHex(new Uint8Array(content)));
  }
}
