import { Component } from '@angular/core';
import { KuiAvatarBarComponent } from '#design-system/avatar-bar/avatar-bar';
import { KuiListComponent } from '#design-system/list/list';
import { KuiProfileHeaderComponent } from '#design-system/profile-header/profile-header';
import { KuiStatefulButtonComponent } from '#design-system/stateful-button/stateful-button';
import { KuiTagComponent } from '#design-system/tag/tag';
import { PICTURE } from '../example-data';

@Component({
  imports: [
    KuiAvatarBarComponent,
    KuiListComponent,
    KuiProfileHeaderComponent,
    KuiStatefulButtonComponent,
    KuiTagComponent,
  ],
  template: `
    <div class="mx-auto flex max-w-3xl flex-col gap-6 sm:p-6">
      <kui-profile-header
        title="Bello"
        subtitle="Beagle • 6 years • 12.5 kg"
        profileBackgroundEditButtonVisible
        profileBackgroundMoreButtonVisible
        [avatarEditButtonVisible]="true"
        [avatarImage]="picture"
      >
        <div class="flex flex-wrap gap-3">
          <kui-stateful-button iconName="like-thumb" text="12" active />
          <kui-stateful-button iconName="bookmark" />
          <kui-tag label="Dogs" mainCategory />
          <kui-tag label="Nutrition" />
        </div>
      </kui-profile-header>
      <kui-profile-header title="Donaudampfschifffahrtsgesellschaftskapitän" />
      <div class="flex flex-col gap-4 p-5">
        @for (size of sizes; track size) {
          <kui-avatar-bar
            title="Dr. Astrid Lindqvist"
            avatarName="Astrid"
            phoneNumber="+49 (30) 1234-567"
            leftSubtitle="Surgery"
            leftIconName="doctor"
            rightSubtitle="2.4 km"
            rightIconName="position"
            [size]="size"
          />
        }
        <kui-avatar-bar title="Only a name" avatarName="Only" [imageData]="picture" />
        <kui-list title="Species" selectedElementLabel="cat" [items]="species" />
      </div>
    </div>
  `,
})
export default class ProfileExamples {
  protected readonly picture = PICTURE;
  protected readonly sizes = ['lg', 'md', 'sm'] as const;
  protected readonly species = [
    { label: 'Dog', subtext: 'Any breed' },
    { label: 'Cat' },
    { label: 'Guinea pig', sortOrder: 1 },
  ];
}
