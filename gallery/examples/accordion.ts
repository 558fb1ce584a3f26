/*
 * Shows an accordion together with a definition list, a table, a radio group and a checkbox group,
 * filled with fixed sample data. The template holds the texts and options, while the class holds
 * the two form controls that carry the choices. Data flows from the controls into the radio and
 * checkbox groups when the page opens, and a choice made by the user is written back to them.
 * Nothing else on the page reads those values.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { KuiCheckboxComponent } from '#design-system/checkbox/checkbox';
import { KuiCheckboxGroupComponent } from '#design-system/checkbox-group/checkbox-group';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { KuiTableComponent } from '#design-system/table/table';

/**
 * The two accordion items differ on purpose of display: one has an error text and no content, the
 * other is expanded and wraps a definition list. The line-break tag in the first dose sits in a
 * string inside a binding, so Angular does not turn it into an element; the table receives it as
 * part of the cell's string. The bound arrays hold constants, so Angular creates them once per
 * view and passes the same instances on later checks.
 */
@Component({
  imports: [
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    KuiCheckboxComponent,
    KuiCheckboxGroupComponent,
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    KuiRadioComponent,
    KuiRadioGroupComponent,
    KuiTableComponent,
    ReactiveFormsModule,
  ],
  template: `
    <div class="flex max-w-2xl flex-col gap-8 p-5">
      <kui-accordion>
        <kui-accordion-item
          headline="Personal details"
          infoText="Some details are missing"
          infoTextLevel="error"
          editButtonVisible
        />
        <kui-accordion-item
          avatarPlaceholder="Dr. Lindqvist"
          topBodyText="Veterinarian"
          middleBodyText="Dr. Anna Lindqvist"
          bottomBodyText="Small animals, dentistry"
          expanded
        >
          <kui-definition-list>
            <kui-definition-list-item label="Phone" bodyText="+49 30 123456" />
            <kui-definition-list-item
              label="Address"
              editButtonVisible
              [bodyTextLines]="['Am Park 1', '10115 Berlin']"
            />
            <kui-definition-list-item
              label="Opening hours"
              bodyText="8:00 to 18:00"
              infoText="Open now"
              infoLevel="success"
            />
          </kui-definition-list>
        </kui-accordion-item>
      </kui-accordion>
      <kui-table
        headline="Dosage"
        [columnHeadlines]="['Weight', 'Dose']"
        [rows]="[
          { columns: ['5 to 10 kg', 'Half a tablet<br>twice a day'] },
          { columns: ['10 to 20 kg', 'One tablet'], highlighted: true },
          { columns: ['20 to 40 kg', 'Two tablets'] },
        ]"
      />
      <kui-radio-group label="Sex">
        <kui-radio name="sex" value="f" [formControl]="sex">Female</kui-radio>
        <kui-radio name="sex" value="m" [formControl]="sex">Male</kui-radio>
      </kui-radio-group>
      <kui-checkbox-group
        label="Practices"
        vertical
        [keys]="{ park: 1, lake: 2 }"
        [formControl]="at"
      >
        <kui-checkbox name="park">Practice am Park</kui-checkbox>
        <kui-checkbox name="lake">Practice am See</kui-checkbox>
      </kui-checkbox-group>
    </div>
  `,
})
export default class AccordionExamples {
  /**
   * One control serves both radios. Its start value has to equal the value of one of them, here f
   * for Female.
   */
  protected readonly sex = new FormControl('f');
  /**
   * The value is a list of numbers taken from the keys binding, where park is 1 and lake is 2, so
   * [2] stands for the lake checkbox. The name of a checkbox has to match a key of that map.
   */
  protected readonly at = new FormControl([2]);
}
