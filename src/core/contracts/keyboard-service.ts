import { Subject } from 'rxjs';

export interface KeyboardInfo {
  /** In pixels of the page. */
  readonly keyboardHeight: number;
}

/** The phone's on-screen keyboard. */
export abstract class KeyboardService {
  readonly onKeyboardShow = new Subject<KeyboardInfo>();
  readonly onKeyboardHide = new Subject<void>();

  abstract show(): Promise<void>;
  abstract hide(): Promise<void>;
  abstract setAccessoryBarVisible(visible: boolean): Promise<void>;
  abstract setScroll(disabled: boolean): Promise<void>;
}
