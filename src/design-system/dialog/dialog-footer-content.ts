import { Directive } from '@angular/core';

/** Marks the part of a dialog's content that goes into its footer bar. */
@Directive({ selector: '[kuiDialogFooterContent]' })
export class KuiDialogFooterContentDirective {}
