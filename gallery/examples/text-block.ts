import { Component } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiContainerComponent } from '#design-system/container/container';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';

@Component({
  imports: [KuiAlertComponent, KuiContainerComponent, KuiTextBlockComponent],
  template: `
    @for (surface of surfaces; track surface) {
      <kui-container [containerStyle]="surface">
        <div class="flex max-w-xl flex-col gap-5">
          <kui-text-block
            title="Carprofen"
            bodyText="One tablet, <b>with food</b>.&#10;Never on an empty stomach."
            iconName="medicine"
            editButtonVisible
          />
          <kui-text-block
            title="Next vaccination"
            [bodyTextLines]="['Rabies', 'Distemper', 'Parvovirus']"
            iconName="vaccination"
            iconSize="md"
            attentionLevel="urgent"
          />
          <kui-text-block bodyText="Only an explanation, without title and icon." />
        </div>
      </kui-container>
    }
    <div class="flex max-w-xl flex-col gap-3 p-6">
      <kui-alert level="error" iconName="warning-error" text="The password is not right." />
      <kui-alert level="warning" text="Your session ends in five minutes." />
      <kui-alert level="success" iconName="check-circle" text="The weight is saved." />
      <kui-alert text="Without a level" />
    </div>
  `,
})
export default class TextBlockExamples {
  protected readonly surfaces = ['primary_alt', 'brand'] as const;
}
