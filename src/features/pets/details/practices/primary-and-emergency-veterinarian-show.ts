import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { PrimaryAndEmergencyVeterinarians } from '#api/patient-records';
import type { VeterinarianListDto } from '#api/veterinarian';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { practicesWithIds } from './practices-with-ids';

/** The practices that usually treat an animal, those to call in an emergency, or both. */
@Component({
  selector: 'kal-primary-and-emergency-veterinarian-show',
  imports: [KuiInfoTextComponent, VeterinarianBarComponent],
  template: `
    @for (list of lists(); track list.emptyText) {
      @for (practice of list.practices; track practice.id) {
        <kal-veterinarian-bar size="sm" [veterinarian]="practice" />
      } @empty {
        <kui-info-text [text]="list.emptyText" />
      }
    }
  `,
  host: { class: 'flex flex-col gap-3' },
})
export class PrimaryAndEmergencyVeterinarianShowComponent {
  readonly primaryAndEmergencyVeterinarians = input.required<PrimaryAndEmergencyVeterinarians>();
  readonly availableVeterinarians = input.required<VeterinarianListDto>();
  readonly showPrimary = input(false, { transform: booleanAttribute });
  readonly showEmergency = input(false, { transform: booleanAttribute });

  protected readonly lists = computed(() => {
    const { primary, emergency } = this.primaryAndEmergencyVeterinarians();
    return [
      {
        isShown: this.showPrimary(),
        practices: practicesWithIds(this.availableVeterinarians(), primary),
        emptyText: 'kalmio.ui.shared.kal.kal-patient-primary-veterinarian.message.required-field',
      },
      {
        isShown: this.showEmergency(),
        practices: practicesWithIds(this.availableVeterinarians(), emergency),
        emptyText: 'kalmio.ui.shared.kal.kal-patient-emergency-veterinarian.message.required-field',
      },
    ].filter(({ isShown }) => isShown);
  });
}
