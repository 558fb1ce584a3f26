/** Who delivers push notifications to the device. Sent in upper case, as written here. */
export const PushProviderType = {
  Android: '411E1A35-6319-4663-84B8-A41737964AF5',
  Apple: 'C058D6B6-6BED-4D2C-9304-C7A96AF8F724',
  Log: '271CBC4F-A536-4DD7-B1A5-F8D50F26E097',
} as const;
export type PushProviderType = (typeof PushProviderType)[keyof typeof PushProviderType];
