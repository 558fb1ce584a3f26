import { computed, signal } from '@angular/core';
import type { AddressDto, PatientUpdateModel } from '#api/shared-records';
import type { UserCoreDataUpdateModel } from '#features/account/core-data/user-core-data-form';

export interface PersonalData {
  readonly userCoreData: UserCoreDataUpdateModel;
  readonly addressData: AddressDto;
}

export interface EmailAndPassword {
  readonly email: string;
  /** Empty for a guest who wants no account. */
  readonly password: string;
}

export interface NewcomerEntries extends PersonalData, EmailAndPassword {
  readonly patients: PatientUpdateModel[];
}

/** What a newcomer has entered in the steps. The data of a step is null while its form is invalid. */
export class Newcomer {
  readonly numberOfPatients = signal(1);
  readonly personalData = signal<PersonalData | null>(null);
  readonly patients = signal<PatientUpdateModel[] | null>(null);
  readonly emailAndPassword = signal<EmailAndPassword | null>(null);

  readonly countParameters = computed(() => [
    { name: 'COUNT', text: String(this.numberOfPatients()) },
  ]);
  readonly fullName = computed(() => {
    const { title, firstName, lastName } = this.personalData()?.userCoreData ?? {};
    return [title, firstName, lastName].filter(Boolean).join(' ');
  });
  readonly email = computed(() => this.emailAndPassword()?.email ?? '');

  /** The address for which the backend has reported an existing account. */
  readonly refusedEmail = signal<string | null>(null);
  readonly isEmailInUse = computed(() => this.email() === this.refusedEmail());

  /** Null unless every step is complete. */
  readonly entries = computed((): NewcomerEntries | null => {
    const [personalData, patients] = [this.personalData(), this.patients()];
    const emailAndPassword = this.emailAndPassword();
    if (!personalData || !patients || !emailAndPassword) return null;
    return { ...personalData, ...emailAndPassword, patients };
  });
}
