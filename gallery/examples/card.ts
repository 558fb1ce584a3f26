/*
 * Shows button cards, cards and a special timeline entry with more or fewer of their inputs set.
 * One list of shortcuts feeds both parts of the button cards: the class turns it once into buttons
 * and once into the groups of the context menu. The remaining cards take fixed texts from the
 * template, and no event is handled.
 */
import { Component } from '@angular/core';
import type { NavigationItemGroup } from '#base/app-environment';
import type { IconName } from '#base/icon-name';
import { KuiButtonCardComponent } from '#design-system/button-card/button-card';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { KuiTextComponent } from '#design-system/text/text';
import { KuiTimelineEntrySpecialComponent } from '#design-system/timeline-entry-special/timeline-entry-special';

/**
 * Pairs of icon and label. The tuple type matters: without it the inner arrays would be inferred
 * as string[], and the icon names would no longer be checked against IconName. The labels have to
 * be distinct, since they also become ids.
 */
const SHORTCUTS: readonly [IconName, string][] = [
  ['health-general', 'Medical data'],
  ['medical-folder', 'Health record'],
  ['health-plan', 'Health plan'],
  ['vaccination', 'Vaccinations'],
  ['medicine', 'Medication'],
  ['calendar', 'Appointments'],
  ['weight', 'Weight'],
];

/**
 * The second button card takes the first two shortcuts but keeps the full context menu. The footer
 * text is marked by the bare attribute kuiCardFooterContent; Angular reports no error for a bare
 * attribute that matches no directive, so a missing import would not stop the build. The date of
 * the timeline entry is 23:30 in UTC on 24 December, which is already 00:30 on 25 December in
 * Central European Time.
 */
@Component({
  imports: [
    KuiButtonCardComponent,
    KuiCardComponent,
    KuiCardFooterContentDirective,
    KuiTextComponent,
    KuiTimelineEntrySpecialComponent,
  ],
  template: `
    <div class="flex max-w-2xl flex-col gap-5 p-5">
      <kui-button-card
        title="Health passport"
        contextMenuHeadline="Health passport"
        [buttons]="buttons"
        [contextMenuItemGroups]="groups"
      />
      <kui-button-card
        title="Two"
        [buttons]="buttons.slice(0, 2)"
        [contextMenuItemGroups]="groups"
      />
      <kui-card
        label="Today, 09:12"
        patientVisible
        patientName="Bello"
        attentionLevel="urgent"
        icon="medicine"
        topTitle="Today, 08:00"
        title="Carprofen"
        subTitle="1 tablet"
        buttonLeftText="Confirm dose"
        buttonRightText="Skip"
      />
      <kui-card
        label="Yesterday"
        patientVisible
        patientName="Maximiliane von und zu Hohenfels-Lichtenstein"
        attentionLevel="info"
        icon="vaccination"
        title="Vaccination against rabies"
        subTitle="Due 9 January"
        extraVisible
        extraIcon="calendar"
        extraTitle="Appointment"
        extraSubTitle="Saturday, 09:30"
        alertText="Please bring the vaccination record."
        [list]="['Rabies', 'Distemper']"
        listTitle="Included"
      />
      <kui-card
        attentionLevel="neutral"
        icon="invoice"
        topTitle="Practice am Park"
        title="New invoice 2026-1187"
        subTitle="64.50 € open"
        bodyTitle="A message from your practice"
        bodyText="Thank you for your visit."
        illustration="tl-finances"
      >
        <kui-text kuiCardFooterContent fontStyle="text_sm">Practice am Park</kui-text>
      </kui-card>
      <kui-card title="Only a title" label="" />
      <kui-timeline-entry-special
        title="Happy birthday, Rex!"
        subTitle="Rex turns seven today."
        dateUtc="2026-12-24T23:30:00.000Z"
        illustrationName="animal-birthday"
      />
    </div>
  `,
})
export default class CardExamples {
  /**
   * The label serves as id, and no separate label is passed: the first pair becomes iconName
   * health-general with id Medical data.
   */
  protected readonly buttons = SHORTCUTS.map(([iconName, id]) => ({ iconName, id }));
  /**
   * A single group that holds the shortcuts in the same order. Here the label is passed twice, as
   * text and as id.
   */
  protected readonly groups: NavigationItemGroup[] = [
    { navigationItems: SHORTCUTS.map(([iconName, label]) => ({ iconName, label, id: label })) },
  ];
}
