import type { UserTermsOfUse } from '#api/terms-of-use';
import type { UserDto } from '#api/user';

/** An account at the backend, with what belongs to its owner alone. */
export interface Owner {
  readonly id: string;
  passwordHash: string;
  confirmed: boolean;
  /** Until when nobody can log in, in milliseconds since 1970. */
  lockedUntil: number;
  profile: UserDto;
  terms: UserTermsOfUse;
}
