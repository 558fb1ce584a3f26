/*
 * Turns passwords into salted scrypt hashes and checks attempts against them.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const KEY_LENGTH = 32;

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${scryptSync(password, salt, KEY_LENGTH).toString('hex')}`;
}

/** An owner without a password cannot log in with one. */
export function isPassword(password: string, hash: string | null): boolean {
  if (!hash) return false;
  // Expects salt and key in hex, joined by a colon; timingSafeEqual throws unless the key has
  // KEY_LENGTH bytes.
  const [salt, key] = hash.split(':').map((part) => Buffer.from(part, 'hex'));
  return timingSafeEqual(scryptSync(password, salt, KEY_LENGTH), key);
}
