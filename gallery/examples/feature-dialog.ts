/*
 * Shows the feature dialog with three slides, opened by a button through a template reference. The
 * slides refer to each other by id: buttons on the first one point to the second.
 */
import { Component } from '@angular/core';
import type { FeatureSlide } from '#base/app-environment';
import { KuiButtonComponent } from '#design-system/button/button';
import KuiFeatureDialogComponent from '#design-system/feature-dialog/feature-dialog';

/**
 * Both buttons name the slide details, so this text has to stay equal to that slide's
 * featureSlideId. The compiler does not check the link.
 */
const DETAILS = [
  { buttonText: 'How it works', featureSlideIdReference: 'details', imageUrl: '/example-picture/' },
  { buttonText: 'More', featureSlideIdReference: 'details', imageUrl: '' },
];

@Component({
  imports: [KuiButtonComponent, KuiFeatureDialogComponent],
  template: `
    <div class="p-6">
      <kui-button data-picture="open" (pressed)="tour.open()">What is new</kui-button>
    </div>
    <kui-feature-dialog
      #tour
      headline="What is new"
      backButtonText="Back"
      nextButtonText="Next"
      doneButtonText="Done"
      [featureSlides]="slides"
    />
  `,
})
export default class FeatureDialogExamples {
  /**
   * The slide details is marked hidden, yet the buttons of plans refer to it. The last description
   * repeats 46 characters 40 times, which gives 1840.
   */
  protected readonly slides: readonly FeatureSlide[] = [
    {
      featureSlideId: 'plans',
      headline: 'Plans for every animal',
      description: 'See at a glance what has to be done today.',
      hidden: false,
      imageUrl: '/example-picture/',
      featureButtons: DETAILS,
    },
    {
      featureSlideId: 'details',
      headline: 'How plans work',
      description: 'Your practice writes them, and you tick off what is done.',
      hidden: true,
    },
    {
      featureSlideId: 'long',
      headline: 'A long story without a picture',
      description: 'Rest is the best medicine after an operation. '.repeat(40),
      hidden: false,
    },
  ];
}
