import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { KuiSelectComponent } from '#design-system/select/select';

const BREEDS = [
  'Beagle',
  'Border Collie',
  'Boxer',
  'Dalmatian',
  'Golden Retriever',
  'Pug',
  'Whippet',
];

@Component({
  imports: [KuiSelectComponent, ReactiveFormsModule],
  template: `
    <form class="flex max-w-sm flex-col gap-6 p-6">
      <kui-select
        label="Breed"
        isRequired
        titleFavorites="Common"
        titleAll="All breeds"
        [items]="items"
        [favorites]="items.slice(0, 2)"
        [formControl]="breed"
      />
      <kui-select
        label="Diagnosis"
        customAllowed
        customValueWarning="Not in our list."
        [items]="items"
        [formControl]="custom"
      />
      <kui-select
        label="Country"
        placeholder="kalmio.ui.shared.text.please-choose"
        [formControl]="missing"
      />
      <button type="button" data-picture="dialog" (click)="open()">Open</button>
    </form>
  `,
})
export default class SelectExamples {
  protected readonly items = BREEDS.map((label, value) => ({ label, value: value + 1 }));
  protected readonly breed = new FormControl(1);
  protected readonly custom = new FormControl('Broken whisker');
  protected readonly missing = new FormControl(null, Validators.required);

  constructor() {
    this.missing.markAsTouched();
  }

  protected open(): void {
    document.querySelector<HTMLElement>('kui-select button')?.click();
  }
}
