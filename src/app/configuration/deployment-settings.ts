import type { DeploymentSettings } from '#base/app-environment';

/** The demo's values. A release is built with those of `release-settings.ts` instead. */
export const deploymentSettings: DeploymentSettings = {
  API_BASE_PATH: '.',
  whitelabelId: '7b0c2c5e-51d7-4f0e-9a55-0d4c7a1f3e62',
  hiddenFeatures: [],
  bingMapsApiKey: 'demo',
  bingMapsUrl: './demo/stand-ins/map-control.js',
  stripeScriptUrl: './demo/stand-ins/payment-library.js',
  GooglePlayStoreUrl: 'https://store.example/android/kalmio',
  AppleStoreUrl: 'https://store.example/ios/kalmio',
  FAQ_BASE_URL: 'https://help.kalmio.example/hc',
  KALMIO_BASE_URL: 'https://kalmio.example',
  LUMO_BASE_URL: 'https://lumo.example',
};
