import { signal } from '@angular/core';
import type { AssignmentDto } from '#api/assignment-records';
import type { PatientDto } from '#api/patient-records';
import type { PlanDto } from '#api/plan';
import type { ReminderTimeSettings } from './assignments/reminder-time-settings';
import type { PlanModel } from './plans/plan-model';

interface Changeable
  extends
    Pick<AssignmentDto, 'handled' | 'performedDateUtc' | 'customUserDateUtc'>,
    Pick<PlanDto, 'archivedUtc' | 'completedUtc'>,
    Pick<PatientDto, 'deceased'> {
  customUserReminderTimeSettings: ReminderTimeSettings | null;
}

const CHANGEABLE: readonly (keyof Changeable)[] = [
  'handled',
  'performedDateUtc',
  'customUserDateUtc',
  'customUserReminderTimeSettings',
  'archivedUtc',
  'completedUtc',
  'deceased',
];

/** Counts requests and changes, to tell which came later. */
let time = 0;
/** One signal for everything: with one for each task, a farm's lists take more than twice as long. */
const lastChange = signal(0);
const states = new Map<string, SharedState>();
/** Each plan that was loaded or saved, on whichever screen. */
export const plansByMedication = new Map<string, Map<string, PlanModel>>();

/**
 * What can change about a task or a plan, and whether an animal has died. It exists once for each id, and every model
 * reads and writes it here, so that all screens agree. Reading it counts as reading a signal.
 */
export class SharedState {
  /** When the medication's next plan was created, which ends this one. Not every backend says so. */
  replacedUtc?: string;

  private record: Partial<Changeable>;
  /** When the backend was asked for the record, or has agreed to a change. */
  private knownSince: number;

  constructor(record: Partial<Changeable>, askedAt = 0) {
    this.record = record;
    this.knownSince = askedAt;
  }

  /** For a model that is being built. Its record may be old, and counts only if no answer has named the id. */
  static of(record: Partial<Changeable> & { readonly id?: string }): SharedState {
    return states.get(record.id ?? '') ?? new SharedState(record);
  }

  read(): Partial<Changeable> {
    trackChanges();
    return this.record;
  }

  /** Only for what the backend has agreed to: all screens show it at once. */
  change(changes: Partial<Changeable>): void {
    this.record = { ...this.record, ...changes };
    this.knownSince = ++time;
    announceChange();
  }

  /** Returns whether that changes anything. An answer that was asked for before the last change may lack it. */
  update(record: Partial<Changeable>, askedAt: number): boolean {
    if (askedAt < this.knownSince) return false;
    const before = this.record;
    this.record = record;
    this.knownSince = askedAt;
    return CHANGEABLE.some(
      (field) => before[field] !== record[field] && toText(before[field]) !== toText(record[field]),
    );
  }
}

/** A backend may leave out what is null, zero or false. */
const toText = (value: unknown) => JSON.stringify(value, (_, part: unknown) => part || undefined);

/** Call when a request starts, and pass its answer to the result. That updates all tasks and plans in it. */
export function beginRequest(): (answer: unknown) => void {
  const askedAt = ++time;
  return (answer) => {
    if (takeRecords(answer, askedAt)) announceChange();
  };
}

/** Finds the records wherever they stand, such as among the references of a timeline page. */
function takeRecords(part: unknown, askedAt: number): boolean {
  if (typeof part !== 'object' || !part) return false;
  const isTask = 'handled' in part;
  let hasChanged = false;
  // A species is chosen or typed, and what is false may be left out.
  const isAnimal =
    'deceased' in part || ('patientId' in part && ('speciesId' in part || 'speciesText' in part));
  // A group of tasks has no type.
  const isPlan = 'assignments' in part && 'typeId' in part;
  if (isTask || isAnimal || isPlan) {
    const record = part as Partial<Changeable> & Record<'id' | 'patientId', string>;
    const id = isAnimal ? record.patientId : record.id;
    const state = states.get(id);
    if (state) hasChanged = state.update(record, askedAt);
    else states.set(id, new SharedState(record, askedAt));
  }
  if (isTask) return hasChanged;
  for (const inner of Object.values(part)) {
    if (takeRecords(inner, askedAt)) hasChanged = true;
  }
  return hasChanged;
}

/** Call before reading what other code sets and then passes on with `announceChange`, such as a task's appointment. */
export function trackChanges(): void {
  lastChange();
}

export function announceChange(): void {
  lastChange.set(++time);
}

/** For the next owner. */
export function forgetAll(): void {
  states.clear();
  plansByMedication.clear();
}
