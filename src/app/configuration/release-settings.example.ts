import type { DeploymentSettings } from '#base/app-environment';

/** Copy this file to `release-settings.ts`, which git ignores, and enter your values there. */
export const deploymentSettings: DeploymentSettings = {
  API_BASE_PATH: 'https://practice-system.example',
  whitelabelId: '00000000-0000-0000-0000-000000000000',
  hiddenFeatures: [],
  bingMapsApiKey: '',
  bingMapsUrl: 'https://www.bing.com/api/maps/mapcontrol',
  stripeScriptUrl: 'https://js.stripe.com/v3',
  GooglePlayStoreUrl: 'https://play.google.com/store/apps/details?id=app.kalmio.owners',
  AppleStoreUrl: 'https://apps.apple.com/app/id0000000000',
  FAQ_BASE_URL: 'https://help.example/hc',
  KALMIO_BASE_URL: 'https://kalmio.example',
  LUMO_BASE_URL: 'https://maker.example',
};
