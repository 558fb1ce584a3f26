import {
  booleanAttribute,
  Component,
  computed,
  input,
  type OnChanges,
  output,
} from '@angular/core';
import type { IconName } from '#base/icon-name';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconComponent } from '../icon/icon';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import {
  InfoTextColorClasses,
  type InfoTextLevel,
  KuiInfoTextComponent,
} from '../info-text/info-text';
import { KuiTextComponent } from '../text/text';

export const TaskState = {
  unknown: 'unknown',
  unperformed: 'unperformed',
  performed: 'performed',
} as const;
export type TaskState = keyof typeof TaskState;

const ICONS: Readonly<
  Record<TaskState, { name: IconName; level: InfoTextLevel; meaning: string }>
> = {
  performed: {
    name: 'check',
    level: 'success',
    meaning: 'kalmio.ui.design-system.state-block.performed',
  },
  unperformed: {
    name: 'close',
    level: 'error',
    meaning: 'kalmio.ui.design-system.state-block.unperformed',
  },
  unknown: {
    name: 'question',
    level: 'warning',
    meaning: 'kalmio.ui.design-system.state-block.unknown',
  },
};

/** A fact that is done, not done, or not yet known. */
@Component({
  selector: 'kui-state-block',
  imports: [
    KuiIconButtonComponent,
    KuiIconComponent,
    KuiInfoTextComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './state-block.html',
  host: { class: 'flex items-center gap-2 wrap-anywhere', '[attr.title]': 'null' },
})
export class KuiStateBlockComponent implements OnChanges {
  readonly title = input('');
  readonly bodyText = input('');
  readonly performedText = input('');
  /** Says the state in words, where title and body do not. */
  readonly stateText = input('');
  readonly state = input<TaskState>('unknown');
  readonly editButtonHidden = input(false, { transform: booleanAttribute });

  /** Emits the current state after every change of an input. */
  readonly stateChanged = output<TaskState>();
  readonly editButtonPressed = output();

  protected readonly icon = computed(() => ICONS[this.state()] ?? ICONS.unknown);
  protected readonly colors = computed(() => InfoTextColorClasses[this.icon().level]);

  ngOnChanges(): void {
    this.stateChanged.emit(this.state());
  }

  getIcon(): IconName {
    return this.icon().name;
  }
}
