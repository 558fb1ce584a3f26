import type { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import type { ButtonType } from '#design-system/button/button-classes';

export interface GeneralErrorButton {
  readonly label: string;
  readonly type: ButtonType;
  readonly action: () => unknown;
}

/** What the error page says, and the ways out that it offers. */
export interface GeneralErrorData {
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly GeneralErrorButton[];
  readonly pageHeaderIllustration: keyof typeof PageHeaderIllustrations;
}
