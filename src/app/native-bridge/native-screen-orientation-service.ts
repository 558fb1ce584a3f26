import { Injectable } from '@angular/core';
import { ScreenOrientation } from '@capacitor/screen-orientation';
import {
  type ScreenOrientationName,
  ScreenOrientationService,
} from '#core/contracts/screen-orientation-service';

@Injectable()
export class NativeScreenOrientationService extends ScreenOrientationService {
  lock = (orientation: ScreenOrientationName) => ScreenOrientation.lock({ orientation });
  unlock = () => ScreenOrientation.unlock();
}
