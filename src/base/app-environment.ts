import { InjectionToken } from '@angular/core';
import type { IsActiveMatchOptions } from '@angular/router';
import type { Culture } from './culture';
import type { IconName } from './icon-name';

export interface MapLocation {
  readonly latitude: number;
  readonly longitude: number;
  readonly zoom: number;
}

export interface FeatureButton {
  readonly buttonText: string;
  readonly featureSlideIdReference: string;
  readonly imageUrl: string;
}

/** One slide of the introduction that owners see after signing up or after an update. */
export interface FeatureSlide {
  readonly headline: string;
  readonly description: string;
  readonly featureSlideId: string;
  readonly hidden: boolean;
  /** The image's URL has a `{{CULTURE}}` placeholder for the current culture. */
  readonly multiCulture?: boolean;
  readonly imageUrl?: string;
  readonly featureButtons?: readonly FeatureButton[];
}

export interface FeatureSlides {
  /** For newcomers. */
  readonly general: readonly FeatureSlide[];
  /** For owners who know an earlier version. */
  readonly updateOnly: readonly FeatureSlide[];
}

export interface NavigationItem {
  readonly id: string;
  readonly iconName: IconName;
  readonly label?: string;
  readonly route?: readonly string[];
  /** Further pages on which this entry shows as active. */
  readonly subpagesRoute?: readonly string[];
  readonly activeMatchOptions?: IsActiveMatchOptions;
}

export interface NavigationItemGroup {
  readonly navigationItems: readonly NavigationItem[];
}

export interface NavigationConfiguration {
  /** The side menu. */
  readonly mainNavigationItemGroups: readonly NavigationItemGroup[];
  /** The menu behind the owner's avatar. */
  readonly userMenuNavigationItemGroups: readonly NavigationItemGroup[];
  /** The bottom bar on phones. */
  readonly mobileNavItems: readonly NavigationItem[];
}

export type HideableFeature = 'plans' | 'emergency';

/** What differs from one deployment to the next. */
export interface DeploymentSettings {
  /** Address of the backend without a trailing slash; empty when it serves the application itself. */
  readonly API_BASE_PATH: string;
  readonly bingMapsApiKey: string;
  readonly bingMapsUrl: string;
  /** Where the payment provider's browser library is loaded from. */
  readonly stripeScriptUrl: string;
  /** Their entries on the notification page are masked. Everything else stays. */
  readonly hiddenFeatures: readonly HideableFeature[];
  /** The identifier of this edition of the product at the backend. */
  readonly whitelabelId: string;
  readonly GooglePlayStoreUrl: string;
  readonly AppleStoreUrl: string;
  readonly FAQ_BASE_URL: string;
  readonly KALMIO_BASE_URL: string;
  readonly LUMO_BASE_URL: string;
}

/** The configuration of the application, fixed when it is built. */
export interface AppEnvironment extends DeploymentSettings {
  /** Read by nothing, like the identifier below: the phone's own projects hold both. */
  readonly AndroidPushOptionsSenderId: string;
  readonly AppleAppId: string;
  readonly API_VERSION: string;
  readonly APP_VERSION: string;
  readonly AppDisplayName: string;
  readonly AVAILABLE_CULTURES: readonly Culture[];
  readonly FALLBACK_CULTURE: Culture;
  readonly IS_CMS_Environment: boolean;
  readonly IS_ENVIRONMENT_DEVELOPMENT: boolean;
  readonly RESOURCE_API_PATH: string;
  /** The origin of the translation editor that may open the application; without it no editor may. */
  readonly TRANSLATION_EDITOR_ORIGIN?: string;
  readonly bingMapsFallbackLocationsPerCulture: Readonly<Record<Culture, MapLocation>>;
  readonly port: number;
  readonly chart: {
    readonly tooltips: {
      readonly borderColor: string;
      readonly backgroundColor: string;
      readonly bodyFontColor: string;
      readonly bodyFontFamily: string;
    };
    readonly dataSet: {
      readonly backgroundColor: string;
      readonly borderColor: string;
      readonly hoverBackgroundColor: string;
      readonly hoverBorderColor: string;
    };
  };
  /** Loaded lazily, since the slides show only once on each device. */
  readonly featureSlides: () => Promise<FeatureSlides>;
  /** Each part that is given replaces the dashboard's own. */
  readonly navigationConfiguration?: Partial<NavigationConfiguration>;
}

export const CONFIG = new InjectionToken<AppEnvironment>('Config');
