/*
 * Draws points as a line chart with uPlot and shows a tooltip over the hovered one. A resize
 * observer feeds `size`, and an effect builds a new chart whenever the size, the points, the label
 * functions or the colour scheme change, destroying the one before. The chart's cursor hook
 * reports back through `hovered`, from which `tooltip` takes its text and position. Points must
 * come in ascending order of time, since nothing here sorts them.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import uPlot from 'uplot';
import { type AppEnvironment, CONFIG } from '#base/app-environment';
import { DAY_MS } from '#base/dates/durations';
import { ThemeService } from '#core/contracts/theme-service';

export interface PlotPoint {
  /** In milliseconds. */
  readonly time: number;
  /**
   * Already in the unit of the curve; the plot converts nothing.
   */
  readonly value: number;
  /** The text shown for the point. */
  readonly text: string;
}

/**
 * Diameters in CSS pixels, the limits between which `pointSize` chooses.
 */
const LARGEST_POINT = 8;
const SMALLEST_POINT = 4;
/**
 * Text on a canvas does not inherit the page's font, so it has to be spelled out.
 */
const FONT = '12px "Rubik Variable", sans-serif';

/** Draws the curve. It imports the chart library, so render it only when it is in view. */
@Component({
  selector: 'kal-weight-plot',
  template: `
    <div #box class="h-full" aria-hidden="true"></div>
    @if (tooltip(); as shown) {
      <div
        class="pointer-events-none absolute -mt-3 -translate-x-1/2 -translate-y-full border-2 px-4 py-2 text-sm whitespace-nowrap"
        [style.background-color]="colors?.tooltips?.backgroundColor"
        [style.border-color]="colors?.tooltips?.borderColor"
        [style.color]="colors?.tooltips?.bodyFontColor"
        [style.font-family]="colors?.tooltips?.bodyFontFamily"
        [style.top.px]="shown.top"
        [style.left]="'clamp(5.5rem, ' + shown.left + 'px, 100% - 5.5rem)'"
      >
        {{ shown.text }}
      </div>
    }
  `,
  styleUrl: './weight-plot.css',
  encapsulation: ViewEncapsulation.None,
  host: {
    class:
      'relative block h-full border-subtle text-secondary dark:border-subtle-dark dark:text-secondary-dark',
  },
})
export class WeightPlotComponent {
  /**
   * Its classes carry the text and line colours for both schemes; `options` reads them back from
   * the computed style.
   */
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  protected readonly colors: Partial<AppEnvironment['chart']> | undefined = inject(CONFIG).chart;
  private readonly darkScheme = toSignal(inject(ThemeService).onDarkThemeChange$);

  /** From the oldest to the newest. */
  readonly points = input.required<readonly PlotPoint[]>();
  readonly labelTime = input.required<(time: number) => string>();
  readonly labelValue = input.required<(value: number) => string>();

  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  /**
   * A width of 0 means not measured yet, and nothing is drawn until then.
   */
  private readonly size = signal({ width: 0, height: 0 });
  /**
   * The index points into `points`; the position is in pixels.
   */
  private readonly hovered = signal<{ index: number; left: number; top: number } | null>(null);

  protected readonly tooltip = computed(() => {
    const hovered = this.hovered();
    // After the points have changed, an old index may lie past their end. The text is then
    // undefined and the tooltip disappears.
    const text = hovered && this.points()[hovered.index]?.text;
    return text ? { ...hovered, text } : null;
  });

  constructor() {
    // The observer also reports once when observing starts, which provides the first size without
    // any resizing.
    const resizing = new ResizeObserver(([{ contentRect }]) =>
      this.size.set({ width: contentRect.width, height: contentRect.height }),
    );
    inject(DestroyRef).onDestroy(() => resizing.disconnect());
    // The box exists only after rendering, so observing cannot start in the constructor itself.
    afterRenderEffect(() => resizing.observe(this.box().nativeElement));
    // The chart is rebuilt on every change: that takes a millisecond or two, and needs no update logic.
    afterRenderEffect((onCleanup) => {
      // Read just to make the effect depend on it. The colours come from `getComputedStyle`, which
      // signals cannot track, so a change of scheme would otherwise leave the old ones on the
      // canvas.
      this.darkScheme();
      // The cleanup of the previous run has already removed the old chart here, so an emptied list
      // leaves an empty box.
      if (!this.size().width || !this.points().length) return;
      const chart = this.draw();
      onCleanup(() => chart.destroy());
    });
  }

  private draw(): uPlot {
    // uPlot wants columns, not rows: one array of times and one of values, matched by index.
    const times = this.points().map(({ time }) => time);
    const values = this.points().map(({ value }) => value);
    const chart = new uPlot(this.options(times), [times, values], this.box().nativeElement);
    // The library tracks the mouse by itself, but not touch.
    chart.over.addEventListener('pointermove', ({ pointerType, offsetX, offsetY }) => {
      // Moving the cursor runs the `setCursor` hook, so touch ends up in the same tooltip as the
      // mouse.
      if (pointerType === 'touch') chart.setCursor({ left: offsetX, top: offsetY });
    });
    return chart;
  }

  private options(times: readonly number[]): uPlot.Options {
    const { width, height } = this.size();
    // A canvas needs finished colour values, not classes. The border colour serves as the colour
    // of the grid lines, even though the host itself draws no border.
    const { color: textColor, borderTopColor: lineColor } = getComputedStyle(this.host);
    const { dataSet } = this.colors ?? {};
    const axis = { font: FONT, stroke: textColor, ticks: { show: false, size: 0 } };
    // With a single weight, or several at the same instant, the time range would have no width.
    // The scale then gets a day on either side, and one label is drawn where there would be two.
    const [first, last] = [times[0], times[times.length - 1]];
    const ends = first === last ? [first] : [first, last];
    return {
      width,
      height,
      ms: 1,
      padding: [40, 16, 0, 0],
      legend: { show: false },
      scales: {
        x: { range: () => (first === last ? [first - DAY_MS, last + DAY_MS] : [first, last]) },
        y: { range: (_, lowest, highest) => widen(lowest, highest) },
      },
      axes: [
        {
          ...axis,
          size: 24,
          grid: { show: false },
          // Labels stand at the first and the last weight alone, not at the round steps that uPlot
          // would pick.
          splits: () => ends,
          values: (_, splits) => splits.map(this.labelTime()),
        },
        {
          ...axis,
          // Makes room for the longest label, at about 7 pixels a character and 8 to spare: `6.25`
          // gives 8 + 7 × 4 = 36, and the minimum is 22. There may be no labels yet when uPlot
          // asks, hence the empty fallback.
          size: (_, labels) => 8 + 7 * Math.max(2, ...(labels ?? []).map(({ length }) => length)),
          grid: { stroke: lineColor, width: 1 },
          values: (_, splits) => splits.map(this.labelValue()),
        },
      ],
      series: [
        {},
        {
          stroke: dataSet?.borderColor ?? textColor,
          width: 2,
          points: {
            show: true,
            size: pointSize(width, times.length),
            fill: dataSet?.backgroundColor ?? textColor,
          },
        },
      ],
      cursor: {
        y: false,
        drag: { x: false, y: false },
        points: {
          size: LARGEST_POINT + 4,
          width: 2,
          stroke: dataSet?.hoverBorderColor ?? textColor,
          fill: dataSet?.hoverBackgroundColor ?? textColor,
        },
      },
      hooks: { setCursor: [(chart) => this.hovered.set(findHovered(chart))] },
    };
  }
}

/** Small changes matter, so the axis does not start at zero. */
function widen(lowest: number, highest: number): [number, number] {
  // Weights from 5 to 6 get a margin of 0.15 and an axis from 4.85 to 6.15. When all are equal,
  // the first term is 0 and a tenth of the value steps in: 6 gives 5.4 to 6.6, since a range
  // without height could not be drawn.
  const margin = (highest - lowest) * 0.15 || highest * 0.1;
  return [lowest - margin, highest + margin];
}

/** Points shrink when there are many on a narrow screen, or they would hide the curve. */
function pointSize(width: number, count: number): number {
  // At a width of 300, 10 points would get 13.5 and are held at 8, 20 points get 6.75, and 50
  // points would get 2.7 and are raised to 4.
  return Math.min(LARGEST_POINT, Math.max(SMALLEST_POINT, (width / count) * 0.45));
}

function findHovered(chart: uPlot): { index: number; left: number; top: number } | null {
  const index = chart.cursor.idx;
  // Index 0 is a valid point, so the check is for null or undefined and not for falsy values.
  // uPlot moves the cursor to a negative position when the pointer leaves, and the null returned
  // then clears the tooltip.
  if (index == null || (chart.cursor.left ?? -1) < 0) return null;
  const { offsetLeft, offsetTop } = chart.over;
  const [times, values] = chart.data as [number[], number[]];
  // `valToPos` counts from the plotting area, so the offsets of that area, which leave room for
  // axis and padding, are added. The tooltip thus sits at the point itself and not at the pointer.
  return {
    index,
    left: offsetLeft + chart.valToPos(times[index], 'x'),
    top: offsetTop + chart.valToPos(values[index], 'y'),
  };
}
