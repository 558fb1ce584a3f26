/*
 * Lists the mails of a world and, below them, links for those practices that have an externalId,
 * from which the links are built. The links climb one level with "../", so the page has to lie
 * directly below the application.
 */
import { html } from 'hono/html';
import { pathOf, type Mail, type Mailbox } from '../world/mailbox.ts';
import { DEMO_PRACTICES } from '../world/practices.ts';
import { layout, navigation } from './layout.ts';

/** Everything that the backend would have mailed, and the links that practices publish. */
export const mailboxPage = ({ mails }: Mailbox) =>
  layout(
    'Mailbox',
    html`${navigation}
      <ul>
        ${mails.map(mailEntry)}
      </ul>
      <h2>On the practices' web sites</h2>
      <ul>
        ${DEMO_PRACTICES.filter(({ externalId }) => externalId).map(practiceEntry)}
      </ul>`,
  );

/**
 * The first 16 characters of an ISO time end with the minutes. A mail without a link shows its
 * subject as plain text.
 */
const mailEntry = ({ to, subject, sentUtc, link }: Mail) =>
  html`<li>
    ${link ? html`<a href="../${pathOf(link)}">${subject}</a>` : subject}
    <p>
      To ${to}, <time datetime="${sentUtc}">${sentUtc.slice(0, 16).replace('T', ' ')} UTC</time>
      ${link?.isUsed ? '(used)' : ''}
    </p>
  </li>`;

const practiceEntry = ({ clinicName, externalId, branch }: (typeof DEMO_PRACTICES)[number]) => {
  // Without a branch the filter drops the empty part, which avoids a trailing slash: "a" and "b"
  // give "a/b", "a" alone stays "a".
  const appointment = [externalId, branch].filter(Boolean).join('/');
  const checkIn = branch ? `${externalId}?branch=${branch}` : externalId;
  return html`<li>
    ${clinicName}
    <p>
      <a href="../#/signin/appointment-registration-start/${appointment}">Book an appointment</a> or
      <a href="../#/signin/self-check-in-start/${checkIn}">check in</a>
    </p>
  </li>`;
};
