import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { KuiContainerComponent } from '#design-system/container/container';
import { KuiValidationErrorComponent } from '#design-system/form-control/validation-error';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiPasswordComponent } from '#design-system/password/password';
import { KuiTextareaComponent } from '#design-system/textarea/textarea';

@Component({
  imports: [
    KuiContainerComponent,
    KuiInputComponent,
    KuiPasswordComponent,
    KuiTextareaComponent,
    KuiValidationErrorComponent,
    ReactiveFormsModule,
  ],
  template: `
    <div class="grid md:grid-cols-2">
      @for (style of styles; track style) {
        <kui-container [containerStyle]="style">
          <form class="flex max-w-sm flex-col gap-6">
            <kui-input label="E-mail address" inputType="email" isRequired [formControl]="email" />
            <kui-password username="anna@example.org" [formControl]="password" />
            <kui-input
              label="Weight"
              unit="kalmio.ui.global.units.kilogram-short"
              iconFront="weight"
              placeholder="12.5"
            />
            <kui-input
              label="kalmio.ui.shared.kal.kal-user-core-data.labels.firstname"
              isRequired
              [formControl]="missing"
            />
            <kui-input label="Chip number" iconBack="qr-code" [formControl]="locked" />
            <kui-input label="Breed" value="Beagle mix">
              <kui-validation-error severity="warning"
                >Not in our list of breeds.</kui-validation-error
              >
            </kui-input>
            <kui-textarea
              label="Notes"
              placeholder="What should we know?"
              isRequired
              [formControl]="missing"
            />
            <kui-textarea label="Findings" [formControl]="locked" />
          </form>
        </kui-container>
      }
    </div>
  `,
})
export default class InputExamples {
  protected readonly styles = ['primary_alt', 'brand'] as const;
  protected readonly email = new FormControl('anna@example.org');
  protected readonly password = new FormControl('', [Validators.required, Validators.minLength(8)]);
  protected readonly missing = new FormControl('', Validators.required);
  protected readonly locked = new FormControl({ value: '276098102345678', disabled: true });

  constructor() {
    this.missing.markAsTouched();
  }
}
