/*
 * Shows the dialogs of the design system, each opened by its own button. Most are reached through
 * template references: a button calls open on the dialog, and the dialog's events call close. The
 * loading dialog works differently, as it has no reference and exists while a flag of the class is
 * true. The form and the confirm dialog work together, so their events have to be changed as a
 * pair.
 */
import { Component } from '@angular/core';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiDialogFooterContentDirective } from '#design-system/dialog/dialog-footer-content';
import { KuiErrorDialogComponent } from '#design-system/dialog/error-dialog';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLoadingDialogComponent } from '#design-system/loading-dialog/loading-dialog';
import { KuiSelectComponent } from '#design-system/select/select';

/**
 * Delete in the form does not close it but opens the confirm dialog on top. When the user
 * confirms, the form is closed from there; when the user cancels, no handler here runs and the
 * form stays as it was.
 */
@Component({
  imports: [
    KuiButtonComponent,
    KuiConfirmDialogComponent,
    KuiDialogComponent,
    KuiDialogFooterContentDirective,
    KuiErrorDialogComponent,
    KuiIconButtonComponent,
    KuiInputComponent,
    KuiLoadingDialogComponent,
    KuiSelectComponent,
  ],
  template: `
    <div class="flex flex-wrap gap-4 p-6">
      <kui-button data-picture="form" (pressed)="form.open()">Form</kui-button>
      <kui-button data-picture="long" (pressed)="long.open()">Long text</kui-button>
      <kui-button data-picture="confirm" (pressed)="confirm.open()">Confirm</kui-button>
      <kui-button data-picture="error" (pressed)="error.open()">Error</kui-button>
      <kui-button data-picture="loading" (pressed)="loading = true">Loading</kui-button>
    </div>

    <kui-dialog
      #form
      title="Add weight"
      navigationIcon="close"
      actionButton="Delete"
      (navigationButtonPressed)="form.close()"
      (actionButtonPressed)="confirm.open()"
    >
      <div class="flex flex-col gap-5">
        <kui-input label="Weight" unit="kg" value="12.5" />
        <kui-input label="Note" />
        <kui-select label="Scales" [items]="scales" />
        <kui-button (pressed)="form.close()">Save</kui-button>
      </div>
    </kui-dialog>

    <kui-dialog
      #long
      title="A title that is far too long for one line, even on the widest of screens, and is cut"
      navigationIcon="arrow-back"
      (navigationButtonPressed)="long.close()"
    >
      @for (paragraph of paragraphs; track $index) {
        <p class="mb-4">{{ paragraph }}</p>
      }
      <div kuiDialogFooterContent class="flex h-full items-center justify-around">
        <kui-icon-button iconName="camera" />
        <kui-icon-button iconName="photos" />
        <kui-icon-button iconName="trash-delete" />
      </div>
    </kui-dialog>

    <kui-confirm-dialog
      #confirm
      title="Delete weight"
      bodyText="The weight of 12 May is deleted for good."
      confirmText="Delete"
      cancelText="Keep it"
      (confirmPressed)="form.close()"
    />
    <kui-error-dialog #error />
    @if (loading) {
      <kui-loading-dialog />
    }
  `,
})
export default class DialogExamples {
  /**
   * A plain field is enough because it changes in a template listener, after which Angular checks
   * the view. Nothing in this class sets it back to false.
   */
  protected loading = false;
  /**
   * The label doubles as the value, so the two labels have to differ.
   */
  protected readonly scales = ['At home', 'At the practice'].map((label) => ({
    label,
    value: label,
  }));
  /**
   * Twenty equal paragraphs, enough to make the dialog scroll on common screens. As the texts are
   * the same, the loop tracks them by index; tracking by text would give duplicate keys.
   */
  protected readonly paragraphs = Array.from(
    { length: 20 },
    () =>
      'Rest is the best medicine after an operation. Keep walks short and on the lead, offer water often and check the wound twice a day.',
  );
}
