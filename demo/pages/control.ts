/*
 * Renders the form that shows a world's faults and parses what comes back from it. Data goes round
 * in a circle: controlPage writes the current values into fields named after the schema's keys,
 * the browser posts them, and readFaults turns them into a complete Faults object. A new switch
 * therefore needs both a schema entry and a field on the page; without the field, each submission
 * of the form would reset it to its default.
 */
import { html } from 'hono/html';
import { z } from 'zod';
import type { Faults } from '../world/faults.ts';
import type { World } from '../world/world.ts';
import { layout, navigation } from './layout.ts';

/** A form sends "on" for a switch that is on, and nothing for one that is off. */
const toggle = z.union([z.boolean(), z.literal('on').transform(() => true)]).default(false);

/**
 * Unknown keys make the parse throw, so a misspelt switch is not silently ignored. Form values
 * arrive as strings, hence the coercion: "250" becomes 250. The status must be 0 or from 400 to
 * 599, so 200 is refused. A default fills in only for a key that is missing.
 */
const faults = z.strictObject({
  delay: z.coerce.number().int().min(0).max(60_000).default(0),
  noAnswer: toggle,
  failingPath: z.string().trim().default(''),
  failingStatus: z.coerce
    .number()
    .int()
    .max(599)
    .refine((status) => status === 0 || status >= 400)
    .default(500),
  lostAnswers: z.coerce.number().int().min(0).default(0),
  practiceOffline: toggle,
  reservationsExpire: toggle,
  cardDeclined: toggle,
  authenticationNeeded: toggle,
  plansKeepDoses: toggle,
  plansKeepIdentifiers: toggle,
}) satisfies z.ZodType<Faults>;

/** Parses all switches at once: those that are not named are off. */
export const readFaults = (sent: unknown): Faults => faults.parse(sent);

/**
 * This is a form of its own, so treating the animals does not submit switches that were altered
 * but not yet applied. With nobody waiting, the button is disabled.
 */
const waitingRoomForm = (waiting: number) =>
  html`<form method="post" action="visits">
    <fieldset>
      <legend>At the practices</legend>
      <p>Animals that have checked in since the demo started, and still wait: ${waiting}</p>
      <button ${waiting ? '' : 'disabled'}>Treat them</button>
      <p><small>Each one gets a prescription and an invoice.</small></p>
    </fieldset>
  </form>`;

/**
 * The html helper escapes each finding, while the finished list items are inserted as markup.
 */
const findingsList = (findings: readonly string[]) =>
  html`<h2>What must never happen, and has happened</h2>
    <ul>
      ${findings.map((finding) => html`<li>${finding}</li>`)}
    </ul>`;

export const controlPage = ({ faults: current, waitingRoom, judge }: World) => {
  // The input has no value attribute, so a browser submits "on", the one string that toggle
  // accepts. Another value would make the whole parse throw. Typing the name as a key of Faults
  // lets the compiler catch a misspelt one.
  const checkbox = (name: keyof Faults, label: string) =>
    html`<label>
      <input type="checkbox" name="${name}" ${current[name] ? 'checked' : ''} /> ${label}
    </label>`;
  // The limits on the number fields only help while typing; the schema decides. A status of 200,
  // for example, passes the field's range from 0 to 599 but not the schema.
  return layout(
    'Control',
    html`${navigation} ${judge.findings.length ? findingsList(judge.findings) : ''}
      ${waitingRoomForm(waitingRoom.size)}
      <form method="post" action="control">
        <fieldset>
          <legend>Connection</legend>
          <label>
            Each answer takes
            <input type="number" name="delay" min="0" max="60000" value="${current.delay}" />
            milliseconds
          </label>
          ${checkbox('noAnswer', 'No answer, as without a network')}
        </fieldset>
        <fieldset>
          <legend>Failing requests</legend>
          <label>
            The path
            <input name="failingPath" value="${current.failingPath}" placeholder="/api/patient" />
          </label>
          <label>
            answers with the status
            <input
              type="number"
              name="failingStatus"
              min="0"
              max="599"
              value="${current.failingStatus}"
            />
          </label>
          <label>
            after carrying out the next
            <input type="number" name="lostAnswers" min="0" value="${current.lostAnswers}" />
            changes
          </label>
          <small>
            A path with a star at its end stands for all that begin so. The status 0 breaks off the
            connection. With 0 changes to carry out, all requests fail.
          </small>
        </fieldset>
        <fieldset>
          <legend>Outside services</legend>
          ${checkbox('practiceOffline', "The practices' systems are offline")}
          ${checkbox('reservationsExpire', 'Reservations expire at once')}
          ${checkbox('cardDeclined', 'Cards are declined')}
          ${checkbox('authenticationNeeded', 'Payments need an authentication')}
        </fieldset>
        <fieldset>
          <legend>A reminder that is changed</legend>
          ${checkbox('plansKeepDoses', 'keeps the doses that were recorded or due before')}
          ${checkbox('plansKeepIdentifiers', 'keeps them, its identifier and its date')}
        </fieldset>
        <button>Apply</button>
      </form>`,
  );
};
