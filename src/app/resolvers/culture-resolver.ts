import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import { map, take } from 'rxjs';
import { UserService } from '#core/contracts/user-service';

/** The language that the owner has chosen. */
export const cultureResolver: ResolveFn<string | null> = () =>
  inject(UserService)
    .getUser()
    .pipe(
      take(1),
      map(({ culture }) => culture),
    );
