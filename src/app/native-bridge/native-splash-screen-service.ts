import { Injectable } from '@angular/core';
import { SplashScreen } from '@capacitor/splash-screen';
import { SplashScreenService } from '#core/contracts/splash-screen-service';

@Injectable({ providedIn: 'root' })
export class NativeSplashScreenService extends SplashScreenService {
  show = () => SplashScreen.show();
  hide = () => SplashScreen.hide();
}
