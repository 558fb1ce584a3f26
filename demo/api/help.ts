/*
 * Answers the contact form: it tells the reasons and whether the owner may still write, and takes
 * messages. Both operations count owner.messages against the same limit, so the form and the
 * refusal agree.
 */
import { z } from 'zod';
import type { HelpBackendService } from '#api/help';
import { CONTACT_REASONS } from '../world/reference-data.ts';
import { refuse, type Operations } from './operations.ts';

const MESSAGES_AT_ONCE = 3;

export const help: Operations<HelpBackendService> = {
  getContactFormInformation: {
    endpoint: 'GET /api/help',
    answer: ({ owner }) => ({
      reasons: CONTACT_REASONS,
      isRateLimited: owner.messages.length >= MESSAGES_AT_ONCE,
      isNotAvailable: false,
    }),
  },
  send: {
    endpoint: 'POST /api/help',
    body: z.strictObject({
      emailContactReasonId: z.enum(CONTACT_REASONS.map(({ id }) => id)),
      includeDeviceInformation: z.boolean(),
      sendCopyToUser: z.boolean(),
      text: z.string().min(20).max(4000),
      applicationVersion: z.string(),
    }),
    answer({ world, owner, body: { text, sendCopyToUser } }) {
      // With three messages stored the fourth is refused, before it is recorded or a copy is sent.
      if (owner.messages.length >= MESSAGES_AT_ONCE) refuse(400, 'too many messages');
      owner.messages.push(text);
      if (sendCopyToUser) world.mailbox.send(owner.profile.email, 'A copy of your message');
    },
  },
};
