import { z } from 'zod';
import type { AccountBackendService, LoginRequestModel } from '#api/account';
import { isPassword } from '../world/passwords.ts';
import type { Operations } from './operations.ts';

const loginRequest: z.ZodType<LoginRequestModel> = z.strictObject({
  email: z.string(),
  password: z.string(),
  clientId: z.guid(),
  whiteLabelId: z.guid(),
});

const MINUTE = 60 * 1000;

export const account: Partial<Operations<AccountBackendService>> = {
  login: {
    endpoint: 'POST /api/account/login',
    anonymous: true,
    body: loginRequest,
    answer({ world, userAgent, body: { email, password } }) {
      const owner = world.findOwner(email);
      const refusal = { token: null, linkConfirmationPending: false, lockedOutMinutes: 0 };
      if (!owner) return refusal;

      const lockedOutMinutes = Math.max(0, Math.ceil((owner.lockedUntil - Date.now()) / MINUTE));
      if (lockedOutMinutes) return { ...refusal, lockedOutMinutes };
      if (!isPassword(password, owner.passwordHash)) return refusal;
      if (!owner.confirmed) return { ...refusal, linkConfirmationPending: true };
      return { ...refusal, token: world.startSession(owner, userAgent) };
    },
  },
  getTokens: {
    endpoint: 'GET /api/account/tokens',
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
      const session = [...world.sessions.values()].find((one) =>
        id ? one.id === id && one.ownerId === owner.id : one.token === token,
      );
      if (session) world.sessions.delete(session.token);
    },
  },
  resendRegistrationMail: {
    endpoint: 'POST /api/account/register-resend-link',
    anonymous: true,
    query: ['email'],
    answer: ({ one }) => void one('email'),
  },
};
