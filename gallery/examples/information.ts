/*
 * Shows components that inform: short texts in four levels, an info box, a list of state blocks
 * and an unordered list. The info box starts opened and wraps free content, including a button,
 * while the two lists take their entries as arrays. No event is handled, so the edit and delete
 * buttons change nothing on this page.
 */
import { Component } from '@angular/core';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { KuiStateBlockListComponent } from '#design-system/state-block-list/state-block-list';
import { KuiUnorderedListComponent } from '#design-system/unordered-list/unordered-list';

@Component({
  imports: [
    KuiButtonComponent,
    KuiInfoBoxComponent,
    KuiInfoTextComponent,
    KuiStateBlockListComponent,
    KuiUnorderedListComponent,
  ],
  template: `
    <div class="flex max-w-xl flex-col gap-6 p-5">
      <div>
        <kui-info-text text="Opens at 8:00" />
        <kui-info-text level="success" text="Open now" />
        <kui-info-text level="warning" text="Closes soon" />
        <kui-info-text level="error" text="Closed" />
      </div>
      <kui-info-box
        title="Chronic kidney disease"
        bodyText="Since March 2024"
        iconName="health-general"
        infoLevel="warning"
        editButtonVisible
        deleteButtonVisible
        expandCollapseButtonVisible
        [opened]="true"
      >
        Low-protein food, fresh water at all times.
        <kui-button type="secondary">Show the plan</kui-button>
      </kui-info-box>
      <kui-state-block-list [items]="facts" />
      <kui-unordered-list [items]="['Surgery', 'Dentistry', 'Ultrasound and digital X-ray']" />
    </div>
  `,
})
export default class InformationExamples {
  /**
   * The const assertions keep each state as its literal; without them it would widen to string and
   * no longer fit a union of state names. The third entry has no state, and the second no
   * description, which shows the list with those fields left out.
   */
  protected readonly facts = [
    {
      id: 1,
      headline: 'First vaccination',
      description: 'Rabies, distemper',
      state: 'performed' as const,
      performedText: 'Done on 3 May',
    },
    {
      id: 2,
      headline: 'Second vaccination',
      state: 'unperformed' as const,
      editButtonVisible: true,
    },
    { id: 3, headline: 'Deworming', description: 'Every three months', editButtonVisible: true },
  ];
}
