/*
 * Opens owner accounts and confirms them by e-mail. An initiating operation stores an unconfirmed
 * owner in `world.owners` and sends a link whose action names the way taken; the finishing
 * operation of the same way hands that link to `confirm` and then starts a session. A practice or
 * reservation travels inside the link, so the finishing request needs no more than the link's id.
 * The invitation way differs: its owner exists beforehand, and one operation both asks for the
 * missing data and accepts it.
 */
import { z } from 'zod';
import type {
  AccountBackendService,
  LinkVerificationRequestModel,
  PmsRegistrationResponseModel,
  SelfCheckInRegistrationRequestModel,
} from '#api/account';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { EMPTY_ADDRESS } from '../world/addresses.ts';
import { addAppointment } from '../world/appointments.ts';
import type { Reservation } from '../world/bookings.ts';
import type { EmailLink } from '../world/mailbox.ts';
import { createOwner, type Owner } from '../world/owner.ts';
import { hashPassword } from '../world/passwords.ts';
import { createPatient } from '../world/patients.ts';
import { linkWithPractice } from '../world/practice-link.ts';
import { findPractice } from '../world/practices.ts';
import { PASSWORD_RULES } from '../world/reference-data.ts';
import { checkIn } from '../world/self-check-in.ts';
import { CURRENT_TERMS } from '../world/terms.ts';
import type { World } from '../world/world.ts';
import { refuse, type Operations } from './operations.ts';
import { address, birthDate, patientUpdate, personalData, userUpdate } from './schemas.ts';

/**
 * Surrounding blanks are ignored here, so a caller that stores the address has to trim it as well.
 */
export const isEmail = (text: string): boolean => z.email().safeParse(text.trim()).success;

/**
 * Both bounds are inclusive. The `password` schema in `newcomer` repeats them, so a change to the
 * rule has to reach both places.
 */
export const isAcceptable = ({ length }: string): boolean =>
  length >= PASSWORD_RULES.minimumLength && length <= PASSWORD_RULES.maximumLength;

/**
 * The schema accepts only the current version, so consent to any other version fails validation
 * and no account is created.
 */
const eula = z.literal(CURRENT_TERMS.eula?.version ?? '');
const privacyPolicy = z.literal(CURRENT_TERMS.privacyPolicy?.version ?? '');

const linkVerification: z.ZodType<LinkVerificationRequestModel> = z.strictObject({
  linkId: z.string(),
  clientId: z.guid(),
});

/**
 * A plain object rather than a schema, so that the reservation way can spread it and add its own
 * field. Address and password are validated here, which is why the two operations that use it
 * report no flags for them, unlike `initiateRegistration`.
 */
const newcomer = {
  userEmail: z.email(),
  password: z.string().min(PASSWORD_RULES.minimumLength).max(PASSWORD_RULES.maximumLength),
  user: personalData,
  userAddress: address,
  patients: z.array(patientUpdate),
  veterinarianId: z.guid(),
  eula,
  privacyPolicy,
  whiteLabelId: z.guid(),
};

/** These links also finish a reservation or a check-in, which a resent link must not lose. */
const NEWCOMER_ACTIONS: readonly string[] = [
  EmailLinkAction.RegisterAccountReservation,
  EmailLinkAction.RegisterAccountSelfCheckIn,
];

/** The four ways to an account. Each begins with an e-mail, whose link finishes it. */
export const registration: Pick<
  Operations<AccountBackendService>,
  | 'initiateRegistration'
  | 'resendRegistrationMail'
  | 'finishRegistration'
  | 'registrationPmsVerificationNew'
  | 'initiateRegistrationFromAppointmentReservation'
  | 'finishRegistrationFromAppointmentReservation'
  | 'initiateRegistrationFromSelfCheckIn'
  | 'finishRegistrationFromSelfCheckIn'
> = {
  initiateRegistration: {
    endpoint: 'POST /api/account/register',
    anonymous: true,
    body: z.strictObject({
      eula,
      privacyPolicy,
      email: z.string(),
      password: z.string(),
      culture: z.string(),
      firstName: z.string(),
      lastName: z.string(),
      dateOfBirth: birthDate.nullable(),
      whiteLabelId: z.guid(),
    }),
    // Address and password arrive as plain strings, so that the answer can say what is wrong with
    // them instead of failing validation. The checks are independent: a known address with a
    // password that is too short sets both `emailExists` and `passwordInvalid`, and nothing is
    // stored.
    answer({ world, body: { email, password, culture, firstName, lastName, dateOfBirth } }) {
      const emailExists = !!world.findOwner(email);
      const emailIsInvalid = !isEmail(email);
      const passwordInvalid = !isAcceptable(password);
      const succeeded = !emailExists && !emailIsInvalid && !passwordInvalid;
      if (succeeded) {
        // `isEmail` judged the trimmed text, so the trimmed text is what has to be stored.
        const profile = { email: email.trim(), culture, firstName, lastName, dateOfBirth };
        const owner = createOwner({ profile, passwordHash: hashPassword(password) });
        world.owners.push(owner);
        // The owner is already in `world.owners` at this point. `confirm` searches that list, so a
        // link to an owner who is not in it could not be finished.
        sendConfirmation(world, owner, EmailLinkAction.SignUpEmailConfirmation);
      }
      return { succeeded, emailExists, emailIsInvalid, passwordInvalid };
    },
  },
  resendRegistrationMail: {
    endpoint: 'POST /api/account/register-resend-link',
    anonymous: true,
    query: ['email'],
    answer({ world, one }) {
      const owner = world.findOwner(one('email'));
      // An unknown address and a confirmed account both end here, without a mail and without an
      // error.
      if (!owner || owner.confirmed) return;
      // Looks for an earlier mail of this owner that began with a reservation or a check-in. Its
      // action, practice and reservation are copied into the new link. After a plain sign-up
      // nothing is found, the three values are undefined, and the action falls back to
      // `SignUpEmailConfirmation`.
      const former = world.mailbox.mails.find(
        ({ link }) => link?.ownerId === owner.id && NEWCOMER_ACTIONS.includes(link.action),
      );
      const { action, veterinarianId, reservationId } = former?.link ?? {};
      sendConfirmation(world, owner, action ?? EmailLinkAction.SignUpEmailConfirmation, {
        veterinarianId,
        reservationId,
      });
    },
  },
  finishRegistration: {
    endpoint: 'POST /api/account/register-verification',
    anonymous: true,
    body: linkVerification,
    answer({ world, userAgent, body: { linkId } }) {
      // The action is part of the search, so a link that was sent for another purpose cannot
      // finish a plain sign-up.
      const confirmed = confirm(world, linkId, EmailLinkAction.SignUpEmailConfirmation);
      if (!confirmed) return { token: null, linkInvalid: true };
      return { token: world.startSession(confirmed.owner, userAgent), linkInvalid: false };
    },
  },
  registrationPmsVerificationNew: {
    endpoint: 'POST /api/account/register-pms-verification',
    anonymous: true,
    body: z.strictObject({
      emailLink: z.string(),
      clientId: z.guid().nullable(),
      eula: eula.nullable(),
      privacyPolicy: privacyPolicy.nullable(),
      password: newcomer.password.nullable(),
      userAddressModel: address.nullable(),
      userModel: userUpdate.nullable(),
    }),
    // The client may call this twice with the same link. A first call without data returns what is
    // known about the owner, to fill in the form; a second call with the complete data finishes
    // the registration.
    answer({ world, userAgent, body }) {
      // Searches used links too, unlike `confirm`, because a used invitation leads to the
      // dashboard while an unknown one is invalid.
      const link = world.mailbox.find(body.emailLink);
      const owner = world.owners.find(({ id }) => id === link?.ownerId);
      if (!link || !owner || link.action !== EmailLinkAction.SignUpInvitation) {
        return { ...NO_INVITATION, linkInvalid: true };
      }
      if (link.isUsed) return { ...NO_INVITATION, dashboardRedirectRequired: true };

      const { password, userModel, userAddressModel } = body;
      // An owner who is already confirmed needs no form. Any password or profile in the request is
      // then ignored, and only the link is redeemed.
      if (!owner.confirmed) {
        // If even one of the five values is missing, nothing is saved and the link stays unused,
        // so the client can send the form afterwards.
        if (!password || !userModel || !userAddressModel || !body.eula || !body.privacyPolicy) {
          const { profile, address: userAddress } = owner;
          return {
            ...NO_INVITATION,
            userEmail: profile.email,
            userModel: profile,
            userAddressModel: userAddress === EMPTY_ADDRESS ? null : userAddress,
          };
        }
        owner.passwordHash = hashPassword(password);
        // Merges into the existing profile, so fields that the form lacks keep their values. The
        // address below is replaced as a whole.
        Object.assign(owner.profile, userModel);
        owner.address = userAddressModel;
      }
      // Comes after the new data is stored, so an incomplete form never uses up the link. The
      // result can be ignored, as link and owner were found above.
      confirm(world, link.id, link.action);
      const token = world.startSession(owner, userAgent);
      return { ...NO_INVITATION, successRedirectRequired: true, token };
    },
  },
  initiateRegistrationFromAppointmentReservation: {
    endpoint: 'POST /api/account/initiate-registration-from-appointment-reservation',
    anonymous: true,
    body: z.strictObject({ ...newcomer, savedAppointmentReservationId: z.string() }),
    answer({ world, body }) {
      const emailAlreadyInUse = !!world.findOwner(body.userEmail);
      const reservation = findReservation(world, body.savedAppointmentReservationId);
      // Both obstacles are looked up before the answer, so a request can report a used address and
      // an expired reservation together.
      if (emailAlreadyInUse || !reservation) {
        return { success: false, emailAlreadyInUse, reservationExpired: !reservation };
      }
      world.bookings.extend(reservation.id);
      // The arguments are evaluated first, so `addNewcomer` has stored the owner and the animals
      // before the mail is sent. The reservation's id goes into the link, where the finishing
      // operation finds it again.
      sendConfirmation(
        world,
        addNewcomer(world, body),
        EmailLinkAction.RegisterAccountReservation,
        {
          reservationId: reservation.id,
          veterinarianId: body.veterinarianId,
        },
      );
      return { success: true, emailAlreadyInUse, reservationExpired: false };
    },
  },
  finishRegistrationFromAppointmentReservation: {
    endpoint: 'POST /api/account/finish-registration-from-appointment-reservation',
    anonymous: true,
    body: linkVerification,
    answer({ world, userAgent, body: { linkId } }) {
      const confirmed = confirm(world, linkId, EmailLinkAction.RegisterAccountReservation);
      if (!confirmed) return { token: null, linkInvalid: true, convertingReservationFailed: false };
      const { owner, link } = confirmed;
      // A reservation that expired in the meantime does not undo the registration. The account is
      // confirmed and the session starts all the same; only the flag tells that no appointment was
      // made.
      const convertingReservationFailed = !bookReservation(world, owner, link.reservationId ?? '');
      const token = world.startSession(owner, userAgent);
      return { token, linkInvalid: false, convertingReservationFailed };
    },
  },
  initiateRegistrationFromSelfCheckIn: {
    endpoint: 'POST /api/account/initiate-registration-from-self-check-in',
    anonymous: true,
    body: z.strictObject(newcomer),
    answer({ world, body }) {
      const emailAlreadyInUse = !!world.findOwner(body.userEmail);
      if (!emailAlreadyInUse) {
        const { veterinarianId } = body;
        const { RegisterAccountSelfCheckIn } = EmailLinkAction;
        const owner = addNewcomer(world, body);
        // The practice in the link serves twice later: `confirm` links the owner with it, and the
        // finishing operation checks the animals in there.
        sendConfirmation(world, owner, RegisterAccountSelfCheckIn, { veterinarianId });
      }
      return { success: !emailAlreadyInUse, emailAlreadyInUse };
    },
  },
  finishRegistrationFromSelfCheckIn: {
    endpoint: 'POST /api/account/finish-registration-from-self-check-in',
    anonymous: true,
    body: linkVerification,
    answer({ world, userAgent, body: { linkId } }) {
      const confirmed = confirm(world, linkId, EmailLinkAction.RegisterAccountSelfCheckIn);
      // Without a valid link both names are undefined, so one condition below covers a bad link
      // and an unknown practice.
      const { owner, link } = confirmed ?? {};
      const practice = findPractice(link?.veterinarianId ?? '');
      if (!owner || !practice) {
        const veterinarianId = null;
        return {
          token: null,
          veterinarianId,
          selfCheckInResponseForPatients: [],
          linkInvalid: true,
        };
      }
      // Takes every animal of the owner, which includes those that `addNewcomer` created from the
      // first request.
      const patientIds = world.patients.of(owner).map(({ id }) => id);
      return {
        token: world.startSession(owner, userAgent),
        veterinarianId: practice.id,
        selfCheckInResponseForPatients: checkIn(world, owner, practice, patientIds),
        linkInvalid: false,
      };
    },
  },
};

/**
 * The neutral answer that each outcome of the invitation spreads and then overrides. It may stand
 * below `registration`, because it is read only when a request is answered, after the module has
 * loaded.
 */
const NO_INVITATION: PmsRegistrationResponseModel = {
  error: false,
  linkInvalid: false,
  successRedirectRequired: false,
  dashboardRedirectRequired: false,
  token: null,
  userEmail: null,
  userAddressModel: null,
  userModel: null,
};

function sendConfirmation(
  world: World,
  owner: Owner,
  action: string,
  details?: Pick<EmailLink, 'veterinarianId' | 'reservationId'>,
): void {
  world.mailbox.sendLink(owner, 'Confirm your e-mail address', action, details);
}

/** Handles a registration link: confirms the account, and links it with the practice that the link names. */
function confirm(
  world: World,
  linkId: string,
  action: string,
): { owner: Owner; link: EmailLink } | undefined {
  // An unknown link, a used one and one with another action all give undefined, before anything
  // has changed.
  const link = world.mailbox.findUnused(linkId, action);
  const owner = world.owners.find(({ id }) => id === link?.ownerId);
  if (!link || !owner) return undefined;
  // Mark resent copies of the link as used too, or the animals could be checked in twice.
  for (const { link: sent } of world.mailbox.mails) {
    // Matches by owner and action instead of by id. With one original and one resent mail, opening
    // either marks both. Mails without a link are skipped.
    if (sent?.ownerId === owner.id && sent.action === action) sent.isUsed = true;
  }
  const { NewUserWelcome } = ActivityStreamItemType;
  // Has to run before `confirmed` is set, or the welcome entry would never be added. An owner who
  // was confirmed earlier gets no second one.
  if (!owner.confirmed) world.timeline.add(owner, { activityStreamItemTypeId: NewUserWelcome });
  owner.confirmed = true;
  // A plain sign-up link is sent without a practice and skips this step.
  if (link.veterinarianId) linkWithPractice(world, owner, link.veterinarianId);
  return { owner, link };
}

function addNewcomer(world: World, body: SelfCheckInRegistrationRequestModel): Owner {
  // `refuse` does not return, so with an unknown practice neither the owner nor an animal is
  // stored.
  if (!findPractice(body.veterinarianId)) refuse(404, `no practice ${body.veterinarianId}`);
  const owner = createOwner({
    profile: { ...body.user, email: body.userEmail },
    address: body.userAddress,
    passwordHash: hashPassword(body.password),
  });
  world.owners.push(owner);
  // Relies on `of` handing out the stored list itself. The order of the request is kept, and
  // `bookReservation` later pairs animals and slots by that position.
  world.patients.of(owner).push(...body.patients.map((patient) => createPatient(patient)));
  return owner;
}

function findReservation(world: World, id: string): Reservation | undefined {
  // With this fault switched on, the reservation is given up just before the search, so callers
  // take their path for an expired one.
  if (world.faults.reservationsExpire) world.bookings.release(id);
  return world.bookings.findReservation(id);
}

/** Gives each animal one of the reserved slots. Fails when the reservation has expired. */
function bookReservation(world: World, owner: Owner, reservationId: string): boolean {
  const reservation = findReservation(world, reservationId);
  if (!reservation) return false;
  // The slots are read from the object found above, so the stored reservation can be given up
  // before the appointments are added.
  world.bookings.release(reservationId);
  world.patients.of(owner).forEach(({ id: patientId }, index) => {
    // Animals beyond the number of slots get no appointment: with three animals and two slots, the
    // third is passed over, and the result is still true.
    const slot = reservation.slots.at(index);
    if (slot) addAppointment(world, owner, { slot, patientId, reason: slot.category });
  });
  return true;
}
