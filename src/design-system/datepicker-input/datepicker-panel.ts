import {
  type AfterViewInit,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS } from '@angular/material/core';
import { MatDatepicker, type MatDatepickerControl } from '@angular/material/datepicker';
import { EMPTY } from 'rxjs';
import { DATEPICKER_DATE_FORMATS, ShortWeekdayDateAdapter } from './date-adapter';
import { KuiDatepickerHeaderComponent } from './datepicker-header';

/** The calendar below a date field, or over the whole page on a phone. Open as long as it exists. */
@Component({
  selector: 'kui-datepicker-panel',
  imports: [MatDatepicker],
  template: `
    <mat-datepicker
      #datepicker
      [calendarHeaderComponent]="header"
      [touchUi]="touchUi()"
      (closed)="closed.emit()"
    />
  `,
  styleUrl: './datepicker-panel.css',
  encapsulation: ViewEncapsulation.None,
  providers: [
    { provide: DateAdapter, useClass: ShortWeekdayDateAdapter },
    { provide: MAT_DATE_FORMATS, useValue: DATEPICKER_DATE_FORMATS },
  ],
})
export class DatepickerPanelComponent implements AfterViewInit {
  readonly selected = input.required<Date | null>();
  readonly dateFilter = input.required<(date: Date | null) => boolean>();
  readonly touchUi = input(false);
  /** The element whose name is the calendar's, too. */
  readonly labelId = input.required<string>();

  readonly chosen = output<Date>();
  readonly closed = output();

  private readonly datepicker = viewChild.required<MatDatepicker<Date>>('datepicker');
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly header = KuiDatepickerHeaderComponent;

  ngAfterViewInit(): void {
    const selection = this.datepicker().registerInput(this.field());
    selection.updateSelection(this.selected(), this);
    selection.selectionChanged.subscribe(({ selection: date }) => date && this.chosen.emit(date));
    this.datepicker().open();
  }

  /** The field as the calendar wants to see it. */
  private field(): MatDatepickerControl<Date> {
    return {
      getStartValue: () => this.selected(),
      getThemePalette: () => undefined,
      min: null,
      max: null,
      disabled: false,
      dateFilter: this.dateFilter(),
      getConnectedOverlayOrigin: () => this.host,
      getOverlayLabelId: () => this.labelId(),
      stateChanges: EMPTY,
    };
  }
}
