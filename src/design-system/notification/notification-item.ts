/*
 * Shows a notification as a card that can be pressed as a whole or closed, and reports the id in
 * either case. It doesn't remove itself; whoever holds the stack does that. The button for the
 * whole card lies beneath the text, which lets pointer events through to it, while the close
 * button is positioned above, so that closing doesn't also count as a press.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiTextBlockComponent } from '../text-block/text-block';
import type { NotificationData } from './notification';

/** One card of the stack of notifications. */
@Component({
  selector: 'kui-notification-item',
  imports: [KuiIconButtonComponent, KuiTextBlockComponent, TranslatePipe],
  template: `
    <div
      class="relative flex items-center gap-2 rounded-lg border border-subtle bg-elevated px-5 py-4 shadow-md select-none dark:border-subtle-dark dark:bg-elevated-dark"
      [class]="isBack() ? 'opacity-50 *:invisible' : ''"
    >
      <button
        type="button"
        class="absolute inset-0 rounded-lg"
        [attr.aria-label]="notification().title || notification().description || '' | translate"
        (click)="pressed.emit(notification().id)"
      ></button>
      <kui-text-block
        class="pointer-events-none"
        [title]="notification().title ?? ''"
        [bodyText]="notification().description ?? ''"
      />
      <kui-icon-button
        class="relative shrink-0"
        iconName="close"
        (pressed)="closeButtonPressed.emit(notification().id)"
      />
    </div>
  `,
  host: { class: 'block', '[attr.inert]': "isBack() ? '' : null" },
})
export class KuiNotificationItemComponent {
  readonly notification = input.required<NotificationData>();
  /**
   * A card at the back keeps its size but hides its content, and is inert, so neither Tab nor a
   * click reaches it.
   */
  readonly isBack = input(false, { transform: booleanAttribute });

  readonly pressed = output<string>();
  readonly closeButtonPressed = output<string>();
}
