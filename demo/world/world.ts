import { randomUUID } from 'node:crypto';
import { instant } from './clock.ts';
import { createOwner, DEMO_OWNERS } from './demo-owners.ts';
import type { Owner } from './owner.ts';
import { Timeline } from './timeline.ts';

export interface Session {
  readonly id: string;
  readonly token: string;
  readonly ownerId: string;
  readonly userAgent: string;
  lastSeenUtc: string;
}

/** Everything the backend knows. Each world stands alone, so that tests do not meet. */
export class World {
  readonly owners: Owner[] = DEMO_OWNERS.map(createOwner);
  readonly sessions = new Map<string, Session>();
  readonly timeline = new Timeline();

  findOwner(email: string): Owner | undefined {
    const wanted = email.trim().toLowerCase();
    return this.owners.find(({ profile }) => profile.email.toLowerCase() === wanted);
  }

  startSession(owner: Owner, userAgent = ''): string {
    const token = randomUUID();
    const session = { id: randomUUID(), token, ownerId: owner.id, userAgent };
    this.sessions.set(token, { ...session, lastSeenUtc: instant(Date.now()) });
    return token;
  }

  ownerOf(token: string): Owner | undefined {
    const session = this.sessions.get(token);
    return session && this.owners.find(({ id }) => id === session.ownerId);
  }
}
