import { Component } from '@angular/core';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';

@Component({
  imports: [KuiHeadlineComponent, KuiTabButtonComponent, KuiTabButtonGroupComponent],
  template: `
    <div class="flex max-w-2xl flex-col gap-6 p-6">
      <kui-tab-button-group [selectedButtonIndex]="0">
        <kui-tab-button label="Impfplan" [index]="0" [numberPillValue]="2" />
        <kui-tab-button label="Medikamentenplan" [index]="1" [numberPillValue]="12" />
        <kui-tab-button label="Alle" [index]="2" />
      </kui-tab-button-group>
      <kui-headline title="Headline 1" leftButtonIconName="filter" isLeftButtonActive />
      <kui-headline
        title="Both buttons"
        leftButtonIconName="search"
        rightButtonIconName="plus"
        isRightButtonDisabled
      />
      <kui-headline level="h2" title="Headline 2" rightButtonIconName="edit-pencil" />
      <kui-headline level="h3" title="Headline 3" />
    </div>
  `,
})
export default class TabButtonExamples {}
