import { DOCUMENT, inject, Injectable } from '@angular/core';
import { CONFIG } from '#base/app-environment';
import type { TranslationCommunicationMessage } from './translation-communication-message';
import { TranslationCommunicationMessageService } from './translation-communication-message-service';

/** Exchanges messages only with the editor window that opened the application. */
@Injectable()
export class OpenerWindowMessageService extends TranslationCommunicationMessageService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly editorOrigin = inject(CONFIG).TRANSLATION_EDITOR_ORIGIN;
  private readonly openerWindow: Window | null = this.window?.opener ?? null;

  readonly isConnected = Boolean(this.editorOrigin && this.openerWindow);

  constructor() {
    super();
    if (this.isConnected) this.setupMessageReceivedCallback();
  }

  sendMessage(message: TranslationCommunicationMessage): void {
    if (!this.editorOrigin) return;
    this.openerWindow?.postMessage(
      { ...message, messageSource: this.messageSource },
      this.editorOrigin,
    );
  }

  protected setupMessageReceivedCallback(): void {
    this.window?.addEventListener('message', ({ source, origin, data }) => {
      const isFromEditor = source === this.openerWindow && origin === this.editorOrigin;
      if (isFromEditor && data?.messageSource === this.messageSource) this.receivedMessage(data);
    });
  }
}
