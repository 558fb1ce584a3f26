import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { KuiActionTileComponent } from '#design-system/tile/action-tile';
import { KuiSelectTileComponent } from '#design-system/tile/select-tile';
import { KuiTileComponent } from '#design-system/tile/tile';
import { KuiTileGroupComponent } from '#design-system/tile/tile-group';

@Component({
  imports: [
    KuiActionTileComponent,
    KuiSelectTileComponent,
    KuiTileComponent,
    KuiTileGroupComponent,
    ReactiveFormsModule,
  ],
  template: `
    <div class="flex max-w-xl flex-col gap-8 p-5">
      <kui-tile-group title="Your animals">
        <kui-tile label="Bello" [imageData]="picture" />
        <kui-tile label="Maximiliane von Hohenfels" avatarColor="info" />
        <kui-action-tile label="Add an animal" iconName="plus" />
      </kui-tile-group>
      <kui-tile-group title="For whom?" [formControl]="chosen">
        <kui-select-tile value="bello" label="Bello" [imageData]="picture" />
        <kui-select-tile value="mimi" label="Mimi" />
        <kui-select-tile value="rex" label="Rex" disabled />
      </kui-tile-group>
    </div>
  `,
})
export default class TileExamples {
  protected readonly picture = { uri: '/example-picture/' };
  protected readonly chosen = new FormControl(['mimi']);
}
