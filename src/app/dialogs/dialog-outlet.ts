import { Directive, inject, ViewContainerRef } from '@angular/core';
import { DialogService } from '#core/contracts/dialog-service';

/** The place in the page where dialogs appear. */
@Directive({ selector: '[kalDialogOutlet]' })
export class DialogOutletDirective {
  constructor() {
    inject(DialogService).registerViewContainer(inject(ViewContainerRef));
  }
}
