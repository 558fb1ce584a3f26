import { Component, input } from '@angular/core';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiExternalPageComponent } from '#design-system/page/external-page';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { GeneralErrorData } from './general-error-data';

/** The page for addresses that lead nowhere and for pages that could not be opened. */
@Component({
  selector: 'kal-general-error',
  imports: [
    KuiButtonComponent,
    KuiExternalPageComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './general-error.html',
})
export default class GeneralErrorComponent {
  readonly data = input<GeneralErrorData | null>(null);
}
