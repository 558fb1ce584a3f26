/*
 * Shows the controls for picking a value: filter buttons, radios, checkboxes, slide toggles and
 * range sliders, in free and locked states. Controls that need a start value get a FormControl
 * from the class; others stand alone and take their state from attributes in the template. No
 * FormGroup ties the controls together, so the form has no joint value and each control is read on
 * its own.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { KuiCheckboxComponent } from '#design-system/checkbox/checkbox';
import { KuiCheckboxGroupComponent } from '#design-system/checkbox-group/checkbox-group';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiFilterButtonComponent } from '#design-system/filter-button/filter-button';
import { KuiFilterGroupComponent } from '#design-system/filter-group/filter-group';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { KuiRangeSliderComponent } from '#design-system/range-slider/range-slider';
import { KuiSlideToggleComponent } from '#design-system/slide-toggle/slide-toggle';

/**
 * There are two ways to lock a control here. Radios and checkboxes without a FormControl use the
 * disabled attribute, while the toggle and the slider that have one are locked through the
 * control's own state. The three animals come from a loop that tracks the name, so the names have
 * to be distinct. The value of the last radio is bound in brackets and is therefore the number 1,
 * not a string.
 */
@Component({
  imports: [
    KuiCheckboxComponent,
    KuiCheckboxGroupComponent,
    KuiDividerLineComponent,
    KuiFilterButtonComponent,
    KuiFilterGroupComponent,
    KuiRadioComponent,
    KuiRadioGroupComponent,
    KuiRangeSliderComponent,
    KuiSlideToggleComponent,
    ReactiveFormsModule,
  ],
  template: `
    <form class="flex max-w-md flex-col gap-4 p-6">
      <kui-filter-group [formControl]="view">
        <kui-filter-button
          value="tasks"
          label="kalmio.ui.dashboard.menu.bottom.tasks"
          [numberPillValue]="2"
        />
        <kui-filter-button
          value="appointments"
          label="kalmio.ui.dashboard.menu.bottom.appointments"
          [numberPillValue]="1"
        />
        <kui-filter-button value="weight" label="Weight" disabled [numberPillValue]="0" />
      </kui-filter-group>
      <kui-divider-line />
      <kui-radio-group vertical label="Species">
        @for (animal of ['Dog', 'Cat', 'Guinea pig']; track animal) {
          <kui-radio name="animal" [value]="animal" [formControl]="animalControl">{{
            animal
          }}</kui-radio>
        }
        <kui-radio disabled>Unicorn</kui-radio>
        <kui-radio disabled checked [value]="1">Dragon</kui-radio>
      </kui-radio-group>
      <kui-divider-line />
      <kui-checkbox-group vertical label="Show">
        <kui-checkbox checked>Vaccinations</kui-checkbox>
        <kui-checkbox>Medication reminders on every day on which a dose is due</kui-checkbox>
        <kui-checkbox>Schilddrüsenhormonuntersuchungsergebnisse</kui-checkbox>
        <kui-checkbox disabled>Locked</kui-checkbox>
        <kui-checkbox disabled checked>Locked and on</kui-checkbox>
      </kui-checkbox-group>
      <kui-divider-line />
      <kui-slide-toggle label="Food-producing animal" />
      <kui-slide-toggle label="Notifications" [formControl]="on" />
      <kui-slide-toggle
        label="Reminders"
        description="We write to you a day before."
        [formControl]="on"
      />
      <kui-slide-toggle label="Locked" description="Your practice decides this." disabled />
      <kui-slide-toggle label="Locked and on" [formControl]="locked" />
      <kui-divider-line />
      <kui-range-slider label="Search radius" unit="km" [minValue]="5" [formControl]="radius" />
      <kui-range-slider label="Locked" unit="km" [formControl]="lockedRadius" />
    </form>
  `,
})
export default class ChoiceExamples {
  /**
   * Has to equal the value of a filter button; tasks is the first one.
   */
  protected readonly view = new FormControl('tasks');
  /**
   * Shared by the three radios of the loop, whose values are the animal names, so Cat is the one
   * chosen at the start. The two disabled radios are not bound to it.
   */
  protected readonly animalControl = new FormControl('Cat');
  /**
   * Bound to two toggles, Notifications and Reminders, so both start switched on.
   */
  protected readonly on = new FormControl(true);
  /**
   * An object with exactly the keys value and disabled is read by FormControl as its start state,
   * not as the value itself. The value here is true, and it stays readable while the control is
   * disabled.
   */
  protected readonly locked = new FormControl({ value: true, disabled: true });
  /**
   * Lies above the minimum of 5 that the template sets for this slider.
   */
  protected readonly radius = new FormControl(40);
  /**
   * Same start value as the free slider but disabled; its slider sets no minimum and so relies on
   * the component's default.
   */
  protected readonly lockedRadius = new FormControl({ value: 40, disabled: true });
}
