import type { AppointmentOptionsModel } from '#api/appointment-records';

export interface RenewableOptions<T extends AppointmentOptionsModel> {
  /** For the reason form: they outlast a reload, and so does what has been entered. */
  readonly options: T;
  /** Has the times that are free now. */
  readonly latest: T;
}

/** What an open booking shows after its options have been loaded again. */
export function renewOptions<T extends AppointmentOptionsModel>(
  known: RenewableOptions<T> | undefined,
  latest: T,
): RenewableOptions<T> {
  const isFirst = !known || known.options.communicationWithPracticeFailed;
  // An unreachable practice answers with no slots, which would look fully booked.
  if (!isFirst && latest.communicationWithPracticeFailed) throw new Error('practice not reachable');
  return { options: isFirst ? latest : known.options, latest };
}
