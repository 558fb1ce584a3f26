/*
 * Tests the payment service against the demo backend and the encryption helper against a
 * decryption written here. The payment tests need a started session and then change the demo data
 * step by step, so later expectations build on earlier calls. The helper's output is random, so it
 * is checked by its length and by reading it back.
 */
import { TestBed } from '@angular/core/testing';
import { refuse, setFaults } from '#api/testing/demo-world';
import { LanguageService } from '#i18n/language-service';
import { OnlinePaymentService } from '../../contracts/online-payment-service';
import { provideDemoSession, startDemoSession } from '../../testing/demo-session';
import { DefaultOnlinePaymentService } from './default-online-payment-service';
import { EncryptionHelper } from './encryption-helper';

describe('DefaultOnlinePaymentService', () => {
  const service = () => TestBed.inject(OnlinePaymentService);

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideDemoSession(),
        { provide: OnlinePaymentService, useClass: DefaultOnlinePaymentService },
        { provide: LanguageService, useValue: { translate: (key: string) => `text of ${key}` } },
      ],
    });
    await startDemoSession();
  });

  it('tells of changed payment sources, but not of a failure', async () => {
    const updated = vi.fn();
    service().paymentSourceUpdated().subscribe(updated);
    // The key is only known after the options were loaded once.
    expect(service().getCachedPublishableKey()).toBeNull();
    const { publishableKey, creditCards, sepaDebits } = await service().getOnlinePaymentOptions();
    expect(service().getCachedPublishableKey()).toBe(publishableKey);

    await service().setFavoritePaymentSource(sepaDebits[0].sourceId, '');
    await service().removePaymentSource('', creditCards[0].paymentMethodId);
    expect(updated).toHaveBeenCalledTimes(2);
    // Another device may have removed it meanwhile.
    await service().removePaymentSource('', creditCards[0].paymentMethodId);
    // Removing a card that is already gone counts as a success, and so it is announced as well.
    expect(updated).toHaveBeenCalledTimes(3);
    // The rejection comes before the announcement, so the count stays at three.
    await expect(service().setFavoritePaymentSource('', 'unknown')).rejects.toThrow();
    const { paymentMethodId } = creditCards[1];
    await refuse('/api/onlinepayment/options');
    await expect(service().removePaymentSource('', paymentMethodId)).rejects.toThrow();
    // The faults have to be lifted before the options can be read again below.
    await setFaults({});
    expect(updated).toHaveBeenCalledTimes(3);
    const after = await service().getOnlinePaymentOptions();
    // Only the first card is gone. The refused removal left the second one in place.
    expect(after.creditCards).toHaveLength(creditCards.length - 1);
  });

  it('has words for the codes of the payment provider', () => {
    expect(service().translatedErrorMessage('card_declined')).toBe(
      'text of kalmio.ui.dashboard.online-payment.errors.card_declined',
    );
    // A code must match the whole last part of a key: 'declined' is merely the end of
    // 'card_declined'.
    expect(service().translatedErrorMessage('declined')).toBeNull();
    expect(service().translatedErrorMessage('')).toBeNull();
  });
});

describe('EncryptionHelper', () => {
  it('writes what only the secret can read, and never the same twice', async () => {
    const plaintext = '0123456789abcdef0123456789abcdef0123';
    const encrypted = await EncryptionHelper.Encrypt(plaintext, 'secret');
    // The 36 characters are padded to 48 bytes, which makes 96 hex digits. With 32 digits each for
    // salt and vector that is 160 characters, and Base64 turns these into 54 groups of four, 216
    // in all.
    expect(encrypted).toHaveLength(216);
    expect(await EncryptionHelper.Encrypt(plaintext, 'secret')).not.toBe(encrypted);
    expect(await decrypt(encrypted, 'secret')).toBe(plaintext);
    await expect(decrypt(encrypted, 'guess')).rejects.toThrow();
  });
});

/**
 * Reverses the helper's format independently of its code, so a change to the layout or to the key
 * derivation there shows up here.
 */
async function decrypt(encrypted: string, passphrase: string): Promise<string> {
  // Inside the Base64 text stand 32 hex digits of salt, 32 of the vector, and then the content.
  const [salt, vector, content] =
    atob(encrypted)
      .match(/^(.{32})(.{32})(.*)$/)
      ?.slice(1) ?? [];
  // Reads two digits as one byte, so 'ff' becomes 255.
  const fromHex = (text: string) =>
    Uint8Array.from(text.match(/../g) ?? [], (digits) => parseInt(digits, 16));
  const bytes = new TextEncoder();
  const secret = await crypto.subtle.importKey('raw', bytes.encode(passphrase), 'PBKDF2', false, [
    'deriveKey',
  ]);
  // The salt goes in as the bytes of its 32 hex characters, not as the 16 bytes they stand for,
  // while the vector below is decoded. Mixing this up gives another key.
  const key = await crypto.subtle.deriveKey(
    { name: 'PBKDF2', hash: 'SHA-256', iterations: 10_000, salt: bytes.encode(salt) },
    secret,
    { name: 'AES-CBC', length: 256 },
    false,
    ['decrypt'],
  );
  const iv = fromHex(vector);
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-CBC', iv }, key, fromHex(content)),
  );
}
