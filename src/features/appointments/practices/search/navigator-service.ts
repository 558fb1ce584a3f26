import { Service } from '@angular/core';

/** The browser's navigator, behind a service so that it can be replaced. */
@Service()
export class NavigatorService {
  get navigator(): Navigator {
    return navigator;
  }

  get geolocation(): Geolocation | undefined {
    return this.navigator.geolocation;
  }
}
