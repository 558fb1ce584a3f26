/** Where the application runs. */
export const ClientPlatform = {
  PlatformNative: 'e10c1f88-f275-4fe4-bd36-30f3df1e127c',
  PlatformBrowser: '3fb8e118-cdb5-4423-8e5a-b8af23238eea',
} as const;
/**
 * Either of the two ids, as literals taken from the constant above.
 */
export type ClientPlatform = (typeof ClientPlatform)[keyof typeof ClientPlatform];
