/*
 * Turns a list of weights into what the plot draws: points from oldest to newest, each with a
 * time, a value and a text, and two functions that label the axes. The owner's settings choose one
 * unit for the points, and until they have loaded there are no points. The caption for the latest
 * weight is made separately, from the weight as it was taken. Whether the time axis shows weeks or
 * years follows from the span of the weights.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import isoWeek from 'dayjs/esm/plugin/isoWeek';
import type { PatientWeight } from '#api/patient-records';
import { isSamePeriod } from '#base/dates/calendar';
import dayjs from '#base/dates/dayjs';
import { formatShortDate } from '#base/dates/format-date';
import { SortComparers } from '#base/sort-comparers';
import { latestWeight } from '#core/models/patients/latest-weight';
import { FormatService, type WeightValue } from '#core/contracts/format-service';
import { UserService } from '#core/contracts/user-service';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { WeightPlotComponent } from './weight-plot';

// Adds `isoWeek()` to dayjs, which `labelTime` calls; it has to run before the first label is
// made.
dayjs.extend(isoWeek);

/** An animal's weights as a curve over time, in the unit that the owner uses. */
@Component({
  selector: 'kal-weight-curve',
  imports: [KuiTextComponent, TranslatePipe, WeightPlotComponent],
  templateUrl: './weight-curve.html',
  host: { class: 'flex h-full flex-col' },
})
export class WeightCurveComponent {
  private readonly formatService = inject(FormatService);
  private readonly userService = inject(UserService);

  readonly weights = input<readonly PatientWeight[]>([]);

  private readonly settings = new LoadedData(() => this.userService.getUserSettings());
  /**
   * The plot needs the oldest weight first. `toSorted` returns a new array, so `reverse` does not
   * touch the caller's list.
   */
  private readonly sorted = computed(() => this.weights().toSorted(SortComparers.byDate).reverse());

  /** One unit for the whole curve, whatever each weight was taken in. */
  private readonly usesPounds = computed(
    () =>
      this.settings.value()?.usesPoundsInsteadOfKilograms ??
      !!this.sorted().at(-1)?.userUsesPoundsInsteadOfKilograms,
  );
  protected readonly unit = computed(() =>
    this.usesPounds()
      ? 'kalmio.ui.global.units.pounds-short'
      : 'kalmio.ui.global.units.kilogram-short',
  );

  protected readonly points = computed(() => {
    // Drawing before the settings are known could show one unit and then jump to the other. If
    // loading ends without settings, `usesPounds` falls back to the unit of the newest weight, the
    // last one in `sorted`.
    if (this.settings.isLoading()) return [];
    const usesPounds = this.usesPounds();
    return this.sorted().map(({ timeStampUtc, valueInKilograms, valueInPounds }) => {
      const value = usesPounds ? valueInPounds : valueInKilograms;
      // The flag must match the value chosen above, not the weight's own unit, or a converted
      // number would be shown with the wrong unit.
      const weight = { value, userUsesPoundsInsteadOfKilograms: usesPounds };
      return { time: Date.parse(timeStampUtc), value, text: this.describe(weight, timeStampUtc) };
    });
  });
  /** In the unit that it was taken in, as everywhere else. */
  protected readonly latest = computed(() => {
    const weight = latestWeight(this.weights());
    return weight ? this.describe(weight, weight.timeStampUtc) : '';
  });

  /** With fewer than two weights there is no period, so the previous value is kept. */
  protected readonly isSameYear = linkedSignal({
    source: this.sorted,
    computation: (weights, previous): boolean => {
      // Starts as false, which means years. If the list shrinks from two weights of 2025 to one,
      // the result stays true and the axis keeps its weeks.
      if (weights.length < 2) return previous?.value ?? false;
      // `sorted` is in order of time, so its two ends span the whole period.
      const [first, last] = [weights[0], weights[weights.length - 1]];
      return isSamePeriod('year', new Date(first.timeStampUtc), new Date(last.timeStampUtc));
    },
  });
  protected readonly labelTime = computed(() => {
    // Read outside the returned function on purpose: a change then yields a new function, which
    // the plot notices as a changed input. For 2 March 2025 the label is `09` within one year and
    // `2025` otherwise.
    const isSameYear = this.isSameYear();
    return (time: number) =>
      isSameYear ? `${dayjs(time).isoWeek()}`.padStart(2, '0') : dayjs(time).format('YYYY');
  });
  /**
   * Up to three decimals, and no padding: 6 stays 6, and 6.25 keeps both decimals.
   */
  protected readonly labelValue = (value: number) =>
    this.formatService.formatNumber(value, '1.0-3');

  private describe(weight: WeightValue, timeStampUtc: string): string {
    const text = this.formatService.getFormattedWeightValueWithUnit(weight);
    return `${text} (${formatShortDate(timeStampUtc)})`;
  }
}
