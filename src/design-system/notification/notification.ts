import {
  afterNextRender,
  Component,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { KuiNotificationItemComponent } from './notification-item';

/** One notification; any further fields of the caller are emitted with it. */
export interface NotificationData {
  readonly id: string;
  readonly title?: string | null;
  readonly description?: string | null;
}

/** A stack of notifications over the page, the newest in front. */
@Component({
  selector: 'kui-notification',
  imports: [KuiNotificationItemComponent],
  template: `
    <div class="relative flex w-full flex-col items-center sm:w-150">
      @for (notification of stack(); track $index) {
        @let behind = $count - 1 - $index;
        <kui-notification-item
          class="absolute top-0 z-10 pt-safe transition-[width,margin] duration-200"
          [style.margin-top.px]="12 * behind"
          [style.width.%]="100 - 5 * behind"
          [notification]="notification"
          [isBack]="behind > 0"
          (pressed)="notificationItemPressed(notification)"
          (closeButtonPressed)="closeNotification(notification)"
        />
      }
    </div>
  `,
  host: {
    class: 'flex w-full justify-center',
    'aria-live': 'polite',
    '(focusin)': 'onFocusIn($event)',
    // A press must not move the focus here, from where Tab would reach the page under an open dialog.
    '(mousedown)': '$event.preventDefault()',
  },
})
export class KuiNotificationComponent<T extends NotificationData> {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  readonly notifications = input<readonly T[]>([]);

  readonly notificationPressed = output<T>();
  readonly notificationCloseButtonPressed = output<string>();

  protected readonly stack = linkedSignal(() => this.notifications());
  /** What had the keyboard focus before the notifications took it. */
  private focusedBefore?: HTMLElement;

  constructor() {
    effect(() => {
      this.stack();
      if (!this.host.contains(document.activeElement)) return;
      afterNextRender(() => this.keepFocus(), { injector: this.injector });
    });
  }

  notificationItemPressed(notification: T): void {
    this.notificationPressed.emit(notification);
    this.removeNotification(notification);
  }

  closeNotification(notification: T): void {
    this.removeNotification(notification);
    this.notificationCloseButtonPressed.emit(notification.id);
  }

  removeNotification(notification: T): void {
    this.stack.update((stack) => stack.filter((other) => other !== notification));
  }

  protected onFocusIn({ relatedTarget }: FocusEvent): void {
    if (relatedTarget instanceof HTMLElement && !this.host.contains(relatedTarget)) {
      this.focusedBefore = relatedTarget;
    }
  }

  /** The focused notification may be gone, or out of reach behind a newer one. */
  private keepFocus(): void {
    const { activeElement, body } = document;
    if (activeElement !== body && !this.host.contains(activeElement)) return;
    const front = this.host.querySelector('kui-notification-item:last-of-type');
    if (front?.contains(activeElement)) return;
    const next = front?.querySelector<HTMLElement>('kui-icon-button button') ?? this.focusedBefore;
    next?.focus({ preventScroll: true });
  }
}
