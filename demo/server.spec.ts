import { once } from 'node:events';
import { connect } from 'node:net';
import { afterEach, expect, it } from 'vitest';
import { type DemoServer, type DemoServerOptions, startDemoServer } from './server.ts';

let server: DemoServer;
const start = async (options: Partial<DemoServerOptions> = {}) => {
  server = await startDemoServer({ port: 0, ...options });
  return server.url;
};
afterEach(() => server.close());

// Linux routes all of 127.0.0.0/8 to the machine, so 127.0.0.2 stands in for another interface.
it.runIf(process.platform === 'linux').each([
  [undefined, false],
  ['0.0.0.0', true],
])('with the host %s, answers on other interfaces: %s', async (host, answers) => {
  const url = (await start({ host })).replace('localhost', '127.0.0.2');
  expect(
    await fetch(`${url}/demo/mailbox`).then(
      ({ ok }) => ok,
      () => false,
    ),
  ).toBe(answers);
});

it.each([
  ['/api/version', false, '*'],
  ['/demo/mailbox', false, null],
  ['/worlds/one/demo/mailbox', false, null],
  ['/demo/control', false, null],
  ['/demo/mailbox', true, '*'],
])('%s, with shared pages %s, allows the origin %s', async (path, sharesPages, allowed) => {
  const url = await start({ sharesPages });
  const { headers } = await fetch(url + path, { headers: { Origin: 'https://other.example' } });
  expect(headers.get('Access-Control-Allow-Origin')).toBe(allowed);
});

it('takes the control form from its own origin only', async () => {
  const url = await start();
  const post = (Origin: string) =>
    fetch(`${url}/demo/control`, {
      method: 'POST',
      headers: { Origin },
      body: new URLSearchParams({ noAnswer: 'on' }),
      redirect: 'manual',
    });
  expect((await post('https://other.example')).status).toBe(403);
  expect((await post(url)).status).toBe(303);
});

it.each([504, 0])(
  'carries out a request whose answer is lost with the status %s',
  async (failingStatus) => {
    const url = await start();
    const post = (path: string, body: object, headers = {}) =>
      fetch(url + path, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json', ...headers },
        body: JSON.stringify(body),
      }).then(
        ({ status }) => status,
        () => 0,
      );
    const failingPath = '/api/account/reset-password';
    const askForLink = () =>
      post(
        failingPath,
        { email: 'anna@example.org', whiteLabelId: crypto.randomUUID() },
        { 'api-version': '15' },
      );
    await post('/demo/control', { failingPath, failingStatus, lostAnswers: 1 });

    expect([await askForLink(), await askForLink()]).toEqual([failingStatus, 200]);
    const mailbox = await (await fetch(`${url}/demo/mailbox`)).text();
    expect(mailbox.match(/Choose a new password/g)).toHaveLength(2);
  },
);

it('closes although a browser holds a connection that it never used', async () => {
  const url = await start();
  const unused = connect(Number(new URL(url).port), '127.0.0.1');
  await once(unused, 'connect');
  // Connections are accepted in order, so after this answer the server holds the unused one.
  await fetch(`${url}/api/version`);

  await Promise.all([server.close(), once(unused, 'close')]);
});
