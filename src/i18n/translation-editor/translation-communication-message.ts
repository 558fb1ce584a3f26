import type { ResourceTagData, ResourceTagRequest } from '../translate-resource-loader-service';
import type { ResourceConfiguration, ResourceKeyValueChange } from '../translate-service';

export const TranslationCommunicationMessageType = {
  ApplicationDidLoad: 'ApplicationDidLoad',
  GetResourceTagData: 'GetResourceTagData',
  ProvidingResourceTagData: 'ProvidingResourceTagData',
  ProvidingResourceConfiguration: 'ProvidingResourceConfiguration',
  ResourceKeyChange: 'ResourceKeyChange',
  ResourceKeyValueChange: 'ResourceKeyValueChange',
} as const;

export type TranslationCommunicationMessageType =
  (typeof TranslationCommunicationMessageType)[keyof typeof TranslationCommunicationMessageType];

/** A message between the application and the translation editor. */
export interface TranslationCommunicationMessage {
  readonly type: TranslationCommunicationMessageType;
  /** The payload is in the field that is named after `type`. */
  readonly data?: {
    readonly GetResourceTagData?: ResourceTagRequest;
    readonly ProvidingResourceTagData?: ResourceTagData;
    readonly ProvidingResourceConfiguration?: ResourceConfiguration;
    readonly ResourceKeyChange?: string;
    readonly ResourceKeyValueChange?: ResourceKeyValueChange;
  };
}
