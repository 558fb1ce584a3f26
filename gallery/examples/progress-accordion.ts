import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { KuiProgressAccordionComponent } from '#design-system/progress-accordion/progress-accordion';
import { KuiProgressAccordionItemComponent } from '#design-system/progress-accordion/progress-accordion-item';
import { KuiTextareaComponent } from '#design-system/textarea/textarea';

@Component({
  imports: [
    KuiProgressAccordionComponent,
    KuiProgressAccordionItemComponent,
    KuiTextareaComponent,
    ReactiveFormsModule,
  ],
  template: `
    <div class="max-w-2xl">
      <kui-progress-accordion [currentStep]="step()">
        @for (title of titles; track title; let index = $index) {
          <kui-progress-accordion-item
            [step]="index + 1"
            [title]="title"
            [subTitle]="index ? '' : 'Bello'"
            backButtonLabel="kalmio.ui.shared.kal.kal-modal.buttons.back"
            nextButtonLabel="kalmio.ui.shared.kal.kal-modal.buttons.next"
            [backButtonHidden]="!index"
            (backButtonPressed)="step.set(index)"
            (nextButtonPressed)="step.set(index + 2)"
            (itemPressed)="step.set($event)"
          >
            <kui-textarea label="What is it about?" [formControl]="reason" />
          </kui-progress-accordion-item>
        }
      </kui-progress-accordion>
    </div>
  `,
})
export default class ProgressAccordionExamples {
  protected readonly titles = ['Animal', 'Reason', 'Time', 'Summary'];
  protected readonly step = signal(2);
  protected readonly reason = new FormControl('');
}
