/*
 * Shows a text, with an icon if one is given, in the colours of its level. The level also decides
 * how assistive technology announces the notice: without an explicit `role`, 'error' becomes
 * "alert", and the other levels or no level become "status".
 */
import { Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';
import type { AlertLevel } from './alert-level';

/**
 * Keyed by the full set of levels, so a new level does not compile until it has colours here.
 */
const AlertColorClasses: Readonly<Record<AlertLevel, string>> = {
  error: 'text-error dark:text-error-dark bg-error dark:bg-error-dark',
  warning: 'text-warning dark:text-warning-dark bg-warning dark:bg-warning-dark',
  success: 'text-success dark:text-success-dark bg-success dark:bg-success-dark',
};

/** A coloured notice, such as the outcome of a request. Its text comes translated. */
@Component({
  selector: 'kui-alert',
  imports: [KuiIconComponent, KuiTextComponent],
  template: `
    @if (iconName(); as icon) {
      <kui-icon [iconName]="icon" />
    }
    <kui-text class="my-0.5 min-w-0 grow wrap-anywhere" fontStyle="text_sm" whitespacePreLine>{{
      text()
    }}</kui-text>
  `,
  host: {
    class: 'flex w-full gap-2 rounded-md px-3 py-1 dark:inset-ring dark:inset-ring-current/25',
    '[class]': 'colors()',
    '[attr.role]': "role() ?? (level() === 'error' ? 'alert' : 'status')",
  },
})
export class KuiAlertComponent {
  /** Screen readers often skip a "status" that appears together with its text. */
  readonly role = input<'alert' | 'status'>();
  readonly level = input<AlertLevel>();
  readonly text = input('');
  readonly iconName = input<IconName>();

  /**
   * The level is optional; without one the host gets no colour classes from here.
   */
  protected readonly colors = computed(() => {
    const level = this.level();
    return level ? AlertColorClasses[level] : '';
  });
}
