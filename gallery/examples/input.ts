import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { KuiInputComponent } from '#design-system/input/input';

@Component({
  imports: [KuiInputComponent, ReactiveFormsModule],
  template: `
    <form class="flex max-w-sm flex-col gap-6 p-6">
      <kui-input label="E-mail address" inputType="email" isRequired [formControl]="email" />
      <kui-input label="Weight" unit="kg" inputType="number" iconFront="weight" />
      <kui-input label="Name" isRequired [formControl]="missing" />
      <kui-input label="Chip number" [formControl]="locked" />
    </form>
  `,
})
export default class InputExamples {
  protected readonly email = new FormControl('anna@example.org');
  protected readonly missing = new FormControl('', Validators.required);
  protected readonly locked = new FormControl({ value: '276098102345678', disabled: true });

  constructor() {
    this.missing.markAsTouched();
  }
}
