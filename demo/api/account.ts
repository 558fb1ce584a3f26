/*
 * Signs owners in and out and changes their credentials, address and account, with the
 * registration operations merged in. Changes that need proof by e-mail come in pairs: one
 * operation sends a link with a certain action, the other finds the unused link by that action,
 * applies the change and marks it as used. Sessions are kept in `world.sessions` under their
 * token, and owners are changed in place.
 */
import { z } from 'zod';
import type { AccountBackendService, EmailLinkResultModel } from '#api/account';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { cancelAppointment, isPending } from '../world/appointments.ts';
import { MINUTE } from '../world/clock.ts';
import { isUnpaid } from '../world/payments.ts';
import type { Owner } from '../world/owner.ts';
import { hashPassword, isPassword } from '../world/passwords.ts';
import type { World } from '../world/world.ts';
import { isAcceptable, isEmail, registration } from './account-registration.ts';
import type { Operations } from './operations.ts';

export const account: Operations<AccountBackendService> = {
  ...registration,
  login: {
    endpoint: 'POST /api/account/login',
    anonymous: true,
    body: z.strictObject({
      email: z.string(),
      password: z.string(),
      clientId: z.guid(),
      whiteLabelId: z.guid(),
    }),
    answer({ world, userAgent, body: { email, password } }) {
      const owner = world.findOwner(email);
      // The common negative answer. Unknown address and wrong password return it as it is; the
      // other outcomes override one field.
      const refusal = { token: null, linkConfirmationPending: false, lockedOutMinutes: 0 };
      if (!owner) return refusal;

      // Rounds up, so that a lock in its last seconds still counts: 90 seconds left are 1.5
      // minutes and give 2. A lock in the past is negative and becomes 0, which lets the login go
      // on.
      const lockedOutMinutes = Math.max(0, Math.ceil((owner.lockedUntil - Date.now()) / MINUTE));
      if (lockedOutMinutes) return { ...refusal, lockedOutMinutes };
      if (!isPassword(password, owner.passwordHash)) return refusal;
      // Stands after the password check, so only someone with the right password learns that the
      // confirmation is pending.
      if (!owner.confirmed) return { ...refusal, linkConfirmationPending: true };
      return { ...refusal, token: world.startSession(owner, userAgent) };
    },
  },
  getTokens: {
    endpoint: 'GET /api/account/tokens',
    // Lists the owner's sessions without their tokens. The session of this very call is marked, so
    // that a client can tell it from the others.
    answer: ({ world, owner, token }) =>
      [...world.sessions.values()]
        .filter(({ ownerId }) => ownerId === owner.id)
        .map((session) => ({
          id: session.id,
          userAgent: session.userAgent,
          lastSeenDayUtc: session.lastSeenUtc,
          tokenUsedForThisCall: session.token === token,
        })),
  },
  deleteToken: {
    endpoint: 'DELETE /api/account/token',
    query: ['tokenId'],
    answer({ world, owner, token, optional }) {
      const id = optional('tokenId');
      // With an id, the session must also belong to this owner. Without one, the session of the
      // call itself ends, which is a logout. If nothing matches, nothing happens.
      const session = [...world.sessions.values()].find((one) =>
        id ? one.id === id && one.ownerId === owner.id : one.token === token,
      );
      if (session) world.sessions.delete(session.token);
    },
  },
  matchEmailLinkAndUser: {
    endpoint: 'POST /api/account/match-user-and-link',
    body: z.strictObject({ emailLinkId: z.string() }),
    answer({ world, owner, body }) {
      const link = world.mailbox.find(body.emailLinkId);
      // Tells three cases apart: the owner's own link succeeds, another owner's link fails without
      // being invalid, and an unknown link is invalid. Used links count as well.
      return { succeeded: link?.ownerId === owner.id, linkInvalid: !link };
    },
  },
  initiatePasswordReset: {
    endpoint: 'POST /api/account/reset-password',
    anonymous: true,
    body: z.strictObject({ email: z.string(), whiteLabelId: z.guid() }),
    answer({ world, body }) {
      const owner = world.findOwner(body.email);
      // Compares with false, because an unknown address gives undefined and must be reported as
      // `emailUnknown` only.
      const confirmationPending = owner?.confirmed === false;
      if (owner?.confirmed) {
        world.mailbox.sendLink(owner, 'Choose a new password', EmailLinkAction.ResetPassword);
      }
      return { succeeded: !!owner?.confirmed, emailUnknown: !owner, confirmationPending };
    },
  },
  finishPasswordReset: {
    endpoint: 'POST /api/account/reset-password-verification',
    anonymous: true,
    body: z.strictObject({ linkId: z.string(), newPassword: z.string(), clientId: z.guid() }),
    answer({ world, userAgent, body }) {
      const link = world.mailbox.findUnused(body.linkId, EmailLinkAction.ResetPassword);
      const owner = world.owners.find(({ id }) => id === link?.ownerId);
      if (!link || !owner) return { token: null, passwordInvalid: false, linkInvalid: true };
      // Checked before the link is marked as used, so after an unacceptable password the owner can
      // try again with the same link.
      if (!isAcceptable(body.newPassword)) {
        return { token: null, passwordInvalid: true, linkInvalid: false };
      }
      link.isUsed = true;
      owner.passwordHash = hashPassword(body.newPassword);
      // End all sessions that were started with the old password.
      world.endSessions(owner);
      // Must follow `endSessions`, which would otherwise end the new session too.
      const token = world.startSession(owner, userAgent);
      return { token, passwordInvalid: false, linkInvalid: false };
    },
  },
  updatePassword: {
    endpoint: 'PUT /api/account/update-password',
    body: z.strictObject({ password: z.string(), newPassword: z.string() }),
    answer({ owner, body: { password, newPassword } }) {
      // Both passwords are judged before anything is stored, so one answer can report both as
      // invalid.
      const passwordInvalid = !isPassword(password, owner.passwordHash);
      const newPasswordInvalid = !isAcceptable(newPassword);
      if (!passwordInvalid && !newPasswordInvalid) owner.passwordHash = hashPassword(newPassword);
      return { passwordInvalid, newPasswordInvalid };
    },
  },
  initiateEmailAddressUpdate: {
    endpoint: 'PUT /api/account/update-email',
    body: z.strictObject({ email: z.string() }),
    answer({ world, owner, body: { email } }) {
      const emailExists = !!world.findOwner(email);
      const emailInvalid = !isEmail(email);
      if (!emailExists && !emailInvalid) {
        // The new address waits in the link. The profile keeps the old one until the link is
        // finished.
        const details = { newEmail: email.trim() };
        const { UpdateEmail } = EmailLinkAction;
        world.mailbox.sendLink(owner, 'Confirm your new e-mail address', UpdateEmail, details);
      }
      return { emailExists, emailInvalid };
    },
  },
  finishEmailAddressUpdate: {
    endpoint: 'POST /api/account/verify-link',
    body: z.strictObject({ emailLinkId: z.string() }),
    answer({ world, owner, body }): EmailLinkResultModel {
      const link = world.mailbox.findUnused(body.emailLinkId, EmailLinkAction.UpdateEmail);
      // The address is looked up again, because another owner may have taken it since the mail was
      // sent.
      if (!link?.newEmail || world.findOwner(link.newEmail)) {
        return { succeeded: false, linkInvalid: true };
      }
      if (link.ownerId !== owner.id) return { succeeded: false, linkInvalid: false };
      link.isUsed = true;
      owner.profile.email = link.newEmail;
      return { succeeded: true, linkInvalid: false };
    },
  },
  getPendingAccountActivities: {
    endpoint: 'GET /api/account/pending-activities',
    answer: ({ world, owner }) => ({
      pendingAppointments: world.appointments.of(owner).filter(isPending),
      pendingInvoices: world.invoices.of(owner).filter(isUnpaid),
    }),
  },
  initiateAccountDeletion: {
    endpoint: 'DELETE /api/account/initiate-delete-account',
    answer({ world, owner }) {
      world.mailbox.sendLink(owner, 'Delete your account', EmailLinkAction.DeleteAccount);
      return {};
    },
  },
  finishAccountDeletion: {
    endpoint: 'POST /api/account/finish-delete-account',
    body: z.strictObject({ linkId: z.string(), forceAppointmentRemoval: z.boolean() }),
    answer({ world, owner, body: { linkId, forceAppointmentRemoval } }) {
      const link = world.mailbox.findUnused(linkId, EmailLinkAction.DeleteAccount);
      // Pending appointments keep the account unless their removal is forced: one pending
      // appointment without `forceAppointmentRemoval` gives true.
      const isKept = !forceAppointmentRemoval && world.appointments.of(owner).some(isPending);
      // A missing link has no owner and fails the comparison too. A refusal leaves the link
      // unused, so the owner can repeat the request and force the removal.
      if (link?.ownerId !== owner.id || isKept) return { removeSuccessful: false };
      link.isUsed = true;
      removeOwner(world, owner);
      return { removeSuccessful: true };
    },
  },
};

/**
 * The owner has to be in `world.owners`, since `splice` with an index of -1 would take out the
 * last owner instead. `filter` makes a new array, so cancelling cannot disturb the loop.
 */
function removeOwner(world: World, owner: Owner): void {
  for (const appointment of world.appointments.of(owner).filter(isPending)) {
    cancelAppointment(world, owner, appointment);
  }
  world.endSessions(owner);
  world.owners.splice(world.owners.indexOf(owner), 1);
}
