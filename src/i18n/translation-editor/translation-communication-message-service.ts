import type { TranslationCommunicationMessage } from './translation-communication-message';

type Receiver = (message: TranslationCommunicationMessage) => void;

/** The channel between the application and the translation editor. */
export abstract class TranslationCommunicationMessageService {
  /** Distinguishes the editor's messages from others that are posted to the window. */
  readonly messageSource = 'I18N_TRANSLATION_EDITOR';

  private receiver?: Receiver;

  /** Whether there is an editor to talk to. */
  abstract readonly isConnected: boolean;

  abstract sendMessage(message: TranslationCommunicationMessage): void;

  protected abstract setupMessageReceivedCallback(): void;

  onReceiveMessageCallback(receiver: Receiver): void {
    this.receiver = receiver;
  }

  receivedMessage(message: TranslationCommunicationMessage): void {
    this.receiver?.(message);
  }

  generateGuid(): string {
    return crypto.randomUUID();
  }
}
