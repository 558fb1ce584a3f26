import { inject, Service } from '@angular/core';
import { filter, type Observable, Subject } from 'rxjs';
import type { ResourceTagData, ResourceTagRequest } from '../translate-resource-loader-service';
import type { ResourceConfiguration, ResourceKeyValueChange } from '../translate-service';
import {
  type TranslationCommunicationMessage,
  TranslationCommunicationMessageType,
} from './translation-communication-message';
import { TranslationCommunicationMessageService } from './translation-communication-message-service';

/** The application's end of the channel to the translation editor. */
@Service()
export class TranslationCommunicationTargetService {
  private readonly channel = inject(TranslationCommunicationMessageService);
  private readonly resourceTagData$ = new Subject<ResourceTagData>();
  private readonly resourceKey$ = new Subject<string>();
  private readonly resourceKeyValue$ = new Subject<ResourceKeyValueChange>();

  readonly translationCommunicationMessageType = TranslationCommunicationMessageType;
  readonly isConnected = this.channel.isConnected;

  constructor() {
    this.channel.onReceiveMessageCallback((message) => this.receivedMessage(message));
    this.sendMessage({ type: 'ApplicationDidLoad' });
  }

  loadResourceTagData({ tag, culture }: ResourceTagRequest): Observable<ResourceTagData> {
    this.sendMessage({
      type: 'GetResourceTagData',
      data: { GetResourceTagData: { tag, culture } },
    });
    return this.resourceTagData$.pipe(
      filter((data) => data.tag === tag && data.culture === culture),
    );
  }

  provideResourceConfiguration(configuration: ResourceConfiguration): void {
    this.sendMessage({
      type: 'ProvidingResourceConfiguration',
      data: { ProvidingResourceConfiguration: configuration },
    });
  }

  setResourceKey(resourceKey: string): void {
    this.sendMessage({ type: 'ResourceKeyChange', data: { ResourceKeyChange: resourceKey } });
  }

  resourceKeyChange(): Observable<string> {
    return this.resourceKey$;
  }

  resourceKeyValueChange(): Observable<ResourceKeyValueChange> {
    return this.resourceKeyValue$;
  }

  sendMessage(message: TranslationCommunicationMessage): void {
    this.channel.sendMessage(message);
  }

  /** Passes on the payload that belongs to the message's type, if it is there. */
  receivedMessage({ type, data }: TranslationCommunicationMessage): void {
    if (type === 'ProvidingResourceTagData' && data?.ProvidingResourceTagData) {
      this.provideResourceTagData(data.ProvidingResourceTagData);
    } else if (type === 'ResourceKeyChange' && data?.ResourceKeyChange) {
      this.resourceKey$.next(data.ResourceKeyChange);
    } else if (type === 'ResourceKeyValueChange' && data?.ResourceKeyValueChange) {
      this.resourceKeyValue$.next(data.ResourceKeyValueChange);
    }
  }

  provideResourceTagData(data: ResourceTagData): void {
    this.resourceTagData$.next(data);
  }
}
