import { randomUUID } from 'node:crypto';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { instant } from './clock.ts';
import type { Owner } from './owner.ts';

/** A link in an e-mail, with the action that it completes. */
export interface EmailLink {
  readonly id: string;
  /** One of `EmailLinkAction`. */
  readonly action: string;
  readonly ownerId: string;
  /** The address that is confirmed by following the link. */
  readonly newEmail?: string;
  /** The practice at which the newcomer wants to check in. */
  readonly veterinarianId?: string;
  readonly reservationId?: string;
  isUsed: boolean;
}

export interface Mail {
  readonly to: string;
  readonly subject: string;
  readonly sentUtc: string;
  readonly link: EmailLink | null;
}

/** The e-mails that the backend would have sent, newest first. */
export class Mailbox {
  readonly mails: Mail[] = [];

  send(to: string, subject: string, link: EmailLink | null = null): void {
    this.mails.unshift({ to, subject, sentUtc: instant(Date.now()), link });
  }

  sendLink(
    owner: Owner,
    subject: string,
    action: string,
    details: Pick<EmailLink, 'newEmail' | 'veterinarianId' | 'reservationId'> = {},
  ): void {
    const link = { id: randomUUID(), action, ownerId: owner.id, isUsed: false, ...details };
    this.send(details.newEmail ?? owner.profile.email, subject, link);
  }

  find(id: string): EmailLink | undefined {
    return this.mails.find(({ link }) => link?.id === id)?.link ?? undefined;
  }

  /** The link, when it is for this action and nobody has used it yet. */
  findUnused(id: string, action: string): EmailLink | undefined {
    const link = this.find(id);
    return link?.action === action && !link.isUsed ? link : undefined;
  }
}

/** The address within the application to which an e-mail's link leads. */
export function pathOf({ id, action }: EmailLink): string {
  const query = new URLSearchParams({ emailLink: id, [EmailLinkAction.ActionTypeName]: action });
  return `#/email-link?${query}`;
}
