/*
 * Shows a details page built from the design system's parts: a header, blocks of content and a
 * list of appointments. The structure lies in the nesting of the template, where the outer
 * component receives the header, the content blocks and the list as projected children, and these
 * in turn receive cards, headlines and alerts. The class has no members, since the texts are fixed
 * and the buttons have no handlers. To change what the page shows, edit the template and keep the
 * imports in step with the elements used.
 */
import { Component } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiAvatarComponent } from '#design-system/avatar/avatar';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiDetailsComponentComponent } from '#design-system/details/details';
import { KuiDetailsButtonComponent } from '#design-system/details/details-button';
import { KuiDetailsContentComponent } from '#design-system/details/details-content';
import { KuiDetailsHeaderComponent } from '#design-system/details/details-header';
import { KuiDetailsListComponent } from '#design-system/details/details-list';
import { KuiDetailsListContentComponent } from '#design-system/details/details-list-content';
import { KuiDetailsListHeaderComponent } from '#design-system/details/details-list-header';
import {
  KuiHeaderPatientDirective,
  KuiHeaderVeterinarianDirective,
} from '#design-system/details/details-slots';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiStateBlockComponent } from '#design-system/state-block/state-block';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';

/**
 * The two header slots are plain div elements marked by the attributes kuiHeaderPatient and
 * kuiHeaderVeterinarian, so their directives have to stay in the imports although no element
 * carries their name. The second content block is left empty to show how the page looks when a
 * block has no children. The second details button sets no type and gets the component's default.
 * The state block hides its edit button by an explicit input, unlike the definition list items,
 * where the button is asked for with editButtonVisible.
 */
@Component({
  imports: [
    KuiAlertComponent,
    KuiAvatarComponent,
    KuiCardComponent,
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    KuiDetailsButtonComponent,
    KuiDetailsComponentComponent,
    KuiDetailsContentComponent,
    KuiDetailsHeaderComponent,
    KuiDetailsListComponent,
    KuiDetailsListContentComponent,
    KuiDetailsListHeaderComponent,
    KuiHeaderPatientDirective,
    KuiHeaderVeterinarianDirective,
    KuiHeadlineComponent,
    KuiStateBlockComponent,
    KuiTextBlockComponent,
  ],
  template: `
    <kui-details-component class="max-w-3xl">
      <kui-details-header
        title="Vaccination plan"
        infoText="Bello, since March"
        iconName="vaccination-plan"
        attentionLevel="info"
      >
        <div kuiHeaderPatient class="flex items-center gap-3">
          <kui-avatar placeholder="Bello" avatarColor="info" /> Bello
        </div>
        <div kuiHeaderVeterinarian class="flex items-center gap-3">
          <kui-avatar placeholder="Park" /> Practice am Park
        </div>
        <kui-alert level="warning" iconName="bell" text="The next vaccination is due." />
        <kui-details-button type="primary">Book appointment</kui-details-button>
        <kui-details-button>Change date</kui-details-button>
      </kui-details-header>
      <kui-details-content>
        <kui-definition-list>
          <kui-definition-list-item label="Vaccine" bodyText="Rabies" />
          <kui-definition-list-item label="Batch" bodyText="A-1187" />
        </kui-definition-list>
        <kui-headline level="h2" title="Vaccination" />
      </kui-details-content>
      <kui-details-content />
      <kui-details-content>
        <kui-text-block
          title="A note from your practice"
          bodyText="Keep Bello calm for two days."
        />
        <kui-state-block title="Done" state="performed" editButtonHidden />
      </kui-details-content>
      <kui-details-list>
        <kui-details-list-header>
          <kui-headline level="h2" title="Appointments" />
        </kui-details-list-header>
        <kui-details-list-content>
          <kui-card label="" icon="calendar" title="Saturday, 09:30" subTitle="Practice am Park" />
        </kui-details-list-content>
      </kui-details-list>
    </kui-details-component>
  `,
})
export default class DetailsExamples {}
