import type { AlertLevel } from '#design-system/alert/alert-level';

interface Reason {
  /** A text or its resource key. */
  readonly text: string;
  readonly level?: AlertLevel;
}

/** The answer to a request is no. `kal-saving-failed` shows the reasons, and nothing if the screen has given them. */
export class Refusal extends Error {
  constructor(readonly reasons: readonly Reason[]) {
    super('refused');
  }
}

/** Turns an answer with a set flag into a failed save. `reasons` has what each flag means. */
export function failIfRefused<Answer>(
  answer: Answer,
  reasons: Readonly<Partial<Record<keyof Answer, Reason>>>,
): void {
  const flags = (Object.keys(reasons) as (keyof Answer)[]).filter((flag) => answer[flag]);
  if (flags.length) throw new Refusal(flags.flatMap((flag) => reasons[flag] ?? []));
}
