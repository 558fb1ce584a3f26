import { Component, signal } from '@angular/core';
import { KuiButtonComponent } from '#design-system/button/button';
import KuiFeatureDialogComponent from '#design-system/feature-dialog/feature-dialog';
import { KuiNotificationComponent } from '#design-system/notification/notification';

@Component({
  imports: [KuiButtonComponent, KuiFeatureDialogComponent, KuiNotificationComponent],
  template: `
    <div class="p-3">
      <kui-notification [notifications]="notifications()" />
    </div>
    <div class="flex gap-4 p-6 pt-40">
      <kui-button data-picture="tour" (pressed)="tour.open()">Tour</kui-button>
    </div>
    <kui-feature-dialog
      #tour
      headline="What’s new"
      backButtonText="Back"
      nextButtonText="Next"
      doneButtonText="Done"
      [featureSlides]="slides"
    />
  `,
})
export default class NotificationExamples {
  protected readonly notifications = signal([
    { id: '1', title: 'Vaccination', description: 'Mimi is due on 9 January.' },
    { id: '2', title: 'Invoice', description: 'A new invoice has arrived.' },
    { id: '3', title: 'Carprofen', description: 'Bello gets one tablet at 08:00.' },
  ]);
  protected readonly slides = [
    {
      featureSlideId: 'welcome',
      headline: 'Welcome',
      description: 'Everything about your animals in one place.',
      imageUrl: 'assets/introduction-screens/welcome_600x208.png',
      hidden: false,
      featureButtons: [
        {
          buttonText: 'Health plans',
          featureSlideIdReference: 'plans',
          imageUrl: 'assets/introduction-screens/feature-buttons/plans_200x200.png',
        },
      ],
    },
    {
      featureSlideId: 'plans',
      headline: 'Health plans',
      description: 'Vaccinations and check-ups, planned for years ahead.',
      imageUrl: 'assets/introduction-screens/missing.png',
      hidden: false,
    },
  ];
}
