import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { OwnerId, PracticeId } from '../world/identifiers.ts';
import type { World } from '../world/world.ts';

/** What lies in the mailbox from the start. */
export function addDemoMails(world: World): void {
  const { SignUpEmailConfirmation, SignUpInvitation } = EmailLinkAction;
  for (const owner of world.owners) {
    if (owner.id === OwnerId.unconfirmed) {
      world.mailbox.sendLink(owner, 'Confirm your e-mail address', SignUpEmailConfirmation);
    }
    // One of them is new to kalmio, the other only to the practice.
    if (owner.id === OwnerId.invited || owner.id === OwnerId.sanne) {
      world.mailbox.sendLink(owner, 'City Animal Clinic invites you', SignUpInvitation, {
        veterinarianId: PracticeId.clinic,
      });
    }
  }
}
