/*
 * Searches for practices around a centre and within a radius, and keeps the map, the list and the
 * chosen practice in step. The centre and the resting slider form an area; a new area loads
 * practices, each paired with its pin, and moves the map. Clicking a pin opens the practice's
 * profile, from which a choice flows back into the selection and out to the parent. The map
 * reports separately that it is ready, and place suggestions follow when its extra modules have
 * loaded, so the list does not depend on either.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { debounceTime, map, type Observable, tap } from 'rxjs';
import type { VeterinarianDto } from '#api/veterinarian';
import { compareByDistance, type Position } from '#base/distance';
import { LoggingService } from '#base/logging-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLinkButtonComponent } from '#design-system/link-button/link-button';
import { KuiRangeSliderComponent } from '#design-system/range-slider/range-slider';
import { KuiTextComponent } from '#design-system/text/text';
import { VeterinarianActionTileGroupComponent } from '#features/pets/tile-groups/veterinarian-action-tile-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { BingMapComponent } from '../map/bing-map';
import { BingMapsPushpinComponent, type PushpinConfig } from '../map/bing-maps-pushpin';
import { loadPracticeProfileDialog } from '../practice-dialogs';
import { positionOf, SearchCentre } from './search-centre';

const DEFAULT_RADIUS_KM = 10;
/**
 * Dragging sends many values; a search waits until none has come for this long.
 */
const SLIDER_DEBOUNCE_MS = 300;

interface SearchArea extends Position {
  readonly radiusKm: number;
}

/**
 * Keeps a practice and its pin together, so that filtering and sorting cannot put tiles and pins
 * in different orders.
 */
interface VetWithPin {
  readonly vet: VeterinarianDto;
  readonly pin: PushpinConfig;
}

/** Finds the practices with online booking around a point, as pins on a map and as tiles. */
@Component({
  selector: 'kal-vet-search',
  imports: [
    BingMapComponent,
    BingMapsPushpinComponent,
    KuiAlertComponent,
    KuiHeadlineComponent,
    KuiInputComponent,
    KuiLinkButtonComponent,
    KuiRangeSliderComponent,
    KuiTextComponent,
    LoadedComponent,
    ReactiveFormsModule,
    TranslatePipe,
    VeterinarianActionTileGroupComponent,
    VeterinarianBarComponent,
  ],
  templateUrl: './vet-search.html',
  host: { class: 'flex flex-col gap-5 p-5 sm:p-6' },
})
export class VetSearchComponent {
  private readonly appointmentService = inject(AppointmentService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly log = inject(LoggingService);
  private readonly openDialog = dialogOpener();

  /** A practice to show as chosen. */
  readonly veterinarian = input<VeterinarianDto | null>();

  readonly veterinarianSelected = output<VeterinarianDto>();

  private readonly placeField = viewChild.required(KuiInputComponent);
  /**
   * A required query throws when read before the view exists, so read it in effects, handlers or
   * later calls, not in a field initialiser.
   */
  private readonly mapComponent = viewChild.required(BingMapComponent);
  protected readonly $mapIsLoaded = signal(false);
  readonly $searchManager = signal<Microsoft.Maps.Search.SearchManager | undefined>(undefined);

  /**
   * The class injects its services in its own field initialisers, so it has to be created in an
   * injection context such as this one.
   */
  protected readonly centre = new SearchCentre();
  protected readonly rangeSliderFormControl = new FormControl(DEFAULT_RADIUS_KM);
  /**
   * Undefined until the slider has moved and rested, which is why the area falls back on the
   * default radius. Values of 25 and 100 in quick succession give just 100.
   */
  private readonly $currentRadius = toSignal(
    this.rangeSliderFormControl.valueChanges.pipe(debounceTime(SLIDER_DEBOUNCE_MS)),
  );
  /**
   * Null without a centre. Each new choice of a point creates a new object, even if the
   * coordinates are the same as before.
   */
  private readonly area = computed((): SearchArea | null => {
    const position = this.centre.position();
    return position ? { ...position, radiusKm: this.$currentRadius() ?? DEFAULT_RADIUS_KM } : null;
  });

  protected readonly found = new LoadedData(
    (area: SearchArea) => this.getNearbyVeterinarians(area),
    this.area,
  );
  /**
   * Undefined means that no result is there yet, while an empty array means that a search found
   * nothing.
   */
  protected readonly $availableVets = computed(() => this.found.value()?.map(({ vet }) => vet));
  /** Until there is a centre, the list waits for the home address. */
  protected readonly awaitedData = computed(() =>
    this.area() ? this.found : this.centre.homeAddress,
  );

  /**
   * Follows the input but can also be set here, so a choice shows at once without waiting for the
   * parent. A later change of the input replaces it.
   */
  protected readonly $selectedVet = linkedSignal(this.veterinarian);
  /**
   * Two lines, with the street above and the postal code and city below; missing parts become
   * empty text.
   */
  protected readonly selectedAddress = computed(() => {
    const { streetHouseNumber, postalCode, city } = this.$selectedVet()?.address ?? {};
    return `${streetHouseNumber ?? ''}\n${postalCode ?? ''}, ${city ?? ''}`;
  });

  constructor() {
    // Centring removes all pins. This effect runs before the template adds those of the new area.
    effect(() => {
      const area = this.area();
      if (!area || !this.$mapIsLoaded()) return;
      this.mapComponent().setLocation(area.latitude, area.longitude, area.radiusKm);
    });
    // Runs after rendering, when the template has handled the pins of the latest result. Reading
    // the result makes it run again for each new one, whose pins start in the default colour.
    // Without a chosen practice, or without its coordinates, it passes 0, 0.
    afterRenderEffect(() => {
      if (!this.found.value() || !this.$mapIsLoaded()) return;
      const { latitude = 0, longitude = 0 } = positionOf(this.$selectedVet()?.address) ?? {};
      this.mapComponent().setColorOfActivePin(latitude, longitude);
    });
  }

  protected mapDidLoad(loadedMap: Microsoft.Maps.Map): void {
    Microsoft.Maps.loadModule(['Microsoft.Maps.AutoSuggest', 'Microsoft.Maps.Search'], () => {
      // The modules load asynchronously, so the component may be gone by the time they arrive.
      if (this.destroyRef.destroyed) return;
      // If suggestions cannot be set up, the error is logged and the map and the list carry on.
      try {
        this.mapDidLoadWithModules(loadedMap);
      } catch (error) {
        this.log.error('Error in Microsoft.Maps.loadModule callback:', error);
      }
    });
    // Set without waiting for the modules, because centring and colouring need just the map
    // itself.
    this.$mapIsLoaded.set(true);
  }

  /**
   * Empties the field, since the typed place is no longer the centre. Choosing home may first have
   * to reload the address, and nothing here waits for that.
   */
  protected homePressed(): void {
    this.placeField().writeValue('');
    void this.centre.chooseHome();
  }

  protected currentLocationPressed(): void {
    this.placeField().writeValue('');
    this.centre.chooseDevicePosition();
  }

  /**
   * The profile is opened for choosing, so booking is hidden in it.
   */
  protected async openPracticeProfileDialog(veterinarian: VeterinarianDto): Promise<void> {
    const dialog = await this.openDialog(loadPracticeProfileDialog, () => ({
      veterinarian,
      makeAppointmentHidden: true,
      selectVeterinarianVisible: true,
    }));
    // The profile leaves closing to its opener. It is closed first, then the choice is marked here
    // and reported to the parent, which may close the whole search.
    dialog?.events.selectVeterinarian.subscribe((selected) => {
      dialog.instance.close();
      this.$selectedVet.set(selected);
      this.veterinarianSelected.emit(selected);
    });
  }

  private mapDidLoadWithModules(loadedMap: Microsoft.Maps.Map): void {
    const searchManager = new Microsoft.Maps.Search.SearchManager(loadedMap);
    // Publishes the manager for use outside this method, while the suggestion callback below uses
    // the local one directly.
    this.$searchManager.set(searchManager);
    const suggestions = new Microsoft.Maps.AutosuggestManager({ maxResults: 4, map: loadedMap });
    // The suggestion manager belongs to this component and must be disposed of with it.
    this.destroyRef.onDestroy(() => suggestions.dispose());
    // The two selectors tie this to the ids of the input and the suggestion container in the page,
    // so they must change together.
    suggestions.attachAutosuggest(
      '#bingMapsInput input',
      '#mapsAutocompleteContainer',
      (suggestion) => this.centre.chooseSuggestion(suggestion, searchManager),
    );
  }

  /** Nearest first. A practice without coordinates is left out. */
  private getNearbyVeterinarians(area: SearchArea): Observable<VetWithPin[]> {
    // Practices without a pin become empty arrays, which flattening removes. The centre's warning
    // is cleared only after a search has succeeded, so it stays visible until a new centre yields
    // a result.
    return this.appointmentService
      .getNearbyVeterinarians(area.latitude, area.longitude, area.radiusKm)
      .pipe(
        map((vets) =>
          vets
            .flatMap((vet) => this.withPin(vet) ?? [])
            .sort((a, b) => compareByDistance(a.pin.location, b.pin.location, area)),
        ),
        tap(() => this.centre.error.set(undefined)),
      );
  }

  /**
   * A latitude or longitude that is not a number gives undefined, and the caller then drops the
   * practice.
   */
  private withPin(vet: VeterinarianDto): VetWithPin | undefined {
    const location = positionOf(vet.address);
    if (!location) return undefined;
    const color = this.mapComponent().pinDefaultColor();
    const options = { enableHoverStyle: true, color, title: vet.clinicName };
    // The click handler keeps this practice, so a pin opens the right profile without looking it
    // up by position.
    const events = { click: () => void this.openPracticeProfileDialog(vet) };
    return { vet, pin: { location, options, events } };
  }
}
