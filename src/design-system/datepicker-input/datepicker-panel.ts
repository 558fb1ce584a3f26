import {
  type AfterViewInit,
  Component,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS } from '@angular/material/core';
import {
  MatDatepicker,
  type MatDatepickerControl,
  MatDatepickerIntl,
} from '@angular/material/datepicker';
import { EMPTY } from 'rxjs';
import { LanguageService } from '#i18n/language-service';
import { BackButton } from '../dialog/back-button';
import { DATEPICKER_DATE_FORMATS, ShortWeekdayDateAdapter } from './date-adapter';
import { KuiDatepickerHeaderComponent } from './datepicker-header';

/** Translates the close button's label, the only text of the library that is shown. */
function translatedTexts(): MatDatepickerIntl {
  const texts = new MatDatepickerIntl();
  texts.closeCalendarLabel = inject(LanguageService).translate(
    'kalmio.ui.design-system.icon-button.close',
  );
  return texts;
}

/** The calendar below a date field, or over the whole page on a phone. Open as long as it exists. */
@Component({
  selector: 'kui-datepicker-panel',
  imports: [MatDatepicker],
  template: `
    <mat-datepicker
      #datepicker
      [calendarHeaderComponent]="header"
      [touchUi]="touchUi()"
      [restoreFocus]="false"
      (closed)="left()"
    />
  `,
  styleUrl: './datepicker-panel.css',
  encapsulation: ViewEncapsulation.None,
  providers: [
    { provide: DateAdapter, useClass: ShortWeekdayDateAdapter },
    { provide: MAT_DATE_FORMATS, useValue: DATEPICKER_DATE_FORMATS },
    { provide: MatDatepickerIntl, useFactory: translatedTexts },
  ],
})
export class DatepickerPanelComponent implements AfterViewInit {
  readonly selected = input.required<Date | null>();
  readonly dateFilter = input.required<(date: Date | null) => boolean>();
  readonly touchUi = input(false);
  /** The id of the element that labels the calendar. */
  readonly labelId = input.required<string>();

  readonly chosen = output<Date>();
  readonly closed = output();

  private readonly datepicker = viewChild.required<MatDatepicker<Date>>('datepicker');
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly opener = inject(DOCUMENT).activeElement;
  protected readonly header = KuiDatepickerHeaderComponent;

  constructor() {
    inject(DestroyRef).onDestroy(inject(BackButton).follow(() => this.datepicker().close()));
  }

  ngAfterViewInit(): void {
    const selection = this.datepicker().registerInput(this.field());
    selection.updateSelection(this.selected(), this);
    selection.selectionChanged.subscribe(({ selection: date }) => date && this.chosen.emit(date));
    this.datepicker().open();
  }

  /**
   * Restores the focus now: the library would do so after fading out, but by then the calendar is destroyed.
   */
  protected left(): void {
    if (this.opener instanceof HTMLElement) this.opener.focus({ preventScroll: true });
    this.closed.emit();
  }

  /** Adapts the field to the interface that the calendar expects. */
  private field(): MatDatepickerControl<Date> {
    return {
      getStartValue: () => this.selected(),
      getThemePalette: () => undefined,
      min: null,
      max: null,
      disabled: false,
      dateFilter: this.dateFilter(),
      // Below the field, or above it near the end of the window.
      getConnectedOverlayOrigin: () => new ElementRef(this.host.parentElement),
      getOverlayLabelId: () => this.labelId(),
      stateChanges: EMPTY,
    };
  }
}
