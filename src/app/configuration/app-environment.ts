import { isDevMode } from '@angular/core';
import type { AppEnvironment } from '#base/app-environment';
import { Culture } from '#base/culture';
import { deploymentSettings } from './deployment-settings';

/** Defined by `npm start`, which serves a development build but shows the product as owners see it. */
declare const KAL_SHOWCASE: true | undefined;

/** The configuration of the application. */
export const appEnvironment: AppEnvironment = {
  API_VERSION: '15',
  APP_VERSION: '2.0.0',
  AndroidPushOptionsSenderId: '',
  AppDisplayName: 'kalmio',
  AppleAppId: '',
  AVAILABLE_CULTURES: [
    Culture.Development,
    Culture.de_DE,
    Culture.en_GB,
    Culture.en_US,
    Culture.fr_FR,
    Culture.nl_NL,
    Culture.nb_NO,
  ],
  FALLBACK_CULTURE: Culture.en_GB,
  IS_CMS_Environment: false,
  IS_ENVIRONMENT_DEVELOPMENT: isDevMode() && typeof KAL_SHOWCASE === 'undefined',
  RESOURCE_API_PATH: '',
  bingMapsFallbackLocationsPerCulture: {
    [Culture.Development]: { latitude: 51.255206, longitude: 10.144726, zoom: 5 },
    [Culture.de_DE]: { latitude: 51.255206, longitude: 10.144726, zoom: 5 },
    [Culture.en_GB]: { latitude: 54.1809104, longitude: -4.4436821, zoom: 5 },
    [Culture.en_US]: { latitude: 37.2587473, longitude: -104.6477544, zoom: 3 },
    [Culture.fr_FR]: { latitude: 46.1369804, longitude: -2.4329232, zoom: 5 },
    [Culture.nl_NL]: { latitude: 52.207683, longitude: 4.1585632, zoom: 7 },
    [Culture.nb_NO]: { latitude: 59.8939225, longitude: 10.7150777, zoom: 5 },
  },
  port: 8000,
  chart: {
    tooltips: {
      borderColor: '#BBBBBB',
      backgroundColor: '#FFFFFF',
      bodyFontColor: '#222222',
      bodyFontFamily: "'Rubik Variable', 'Helvetica Neue', 'Helvetica', 'Arial', sans-serif",
    },
    dataSet: {
      backgroundColor: '#DC5D58',
      borderColor: '#DC5D58',
      hoverBackgroundColor: '#EFB6B3',
      hoverBorderColor: '#EFB6B3',
    },
  },
  featureSlides: () => import('./feature-slides').then((file) => file.featureSlides),
  ...deploymentSettings,
};
