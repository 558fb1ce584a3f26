import { serve, type Http2Bindings, type HttpBindings, type ServerType } from '@hono/node-server';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { createApi } from './api/api.ts';
import type { WorldBinding } from './api/operations.ts';
import { addApplication } from './application.ts';
import { createViewer } from './documents/viewer.ts';
import { createPages } from './pages/pages.ts';
import { createPictures } from './pictures/pictures.ts';
import { createUploads } from './pictures/uploads.ts';
import { createStandIns } from './stand-ins/stand-ins.ts';
import { World } from './world/world.ts';

const MAXIMUM_WORLDS = 500;
const LOCAL_HOSTS = ['127.0.0.1', '::1', '0.0.0.0', '::'];
const WORLD_PATH = /^(\/(worlds|other-worlds)\/([\w-]+))(\/.*)$/;
/** What the packaged application loads from another origin. The mailbox holds login links, so no page is listed. */
const CROSS_ORIGIN_PATHS = [
  '/api/*',
  '/demo/pictures/*',
  '/demo/uploads/*',
  '/demo/viewer/*',
  '/demo/stand-ins/*',
];

/**
 * The worlds by name. Under `/worlds/<name>/` each test has application and data to itself. Under
 * `/other-worlds/<name>/`, the backend answers as another practice system may.
 */
class Worlds {
  private readonly worlds = new Map<string, World>();

  get(name: string): World {
    const world = this.worlds.get(name) ?? new World();
    this.worlds.delete(name);
    this.worlds.set(name, world);
    if (this.worlds.size > MAXIMUM_WORLDS) this.worlds.delete([...this.worlds.keys()][0]);
    return world;
  }
}

export interface DemoServerOptions {
  readonly port: number;
  /** The address to listen on: `DEMO_HOST`, or else the loopback address. */
  readonly host?: string;
  /** Lets other origins use the mailbox and the control page. For the unit tests only. */
  readonly sharesPages?: boolean;
  /** The built application, to be served along with the backend. */
  readonly application?: string;
}

export function startDemoServer({
  port,
  host = process.env['DEMO_HOST'] || '127.0.0.1',
  sharesPages = false,
  application,
}: DemoServerOptions): Promise<DemoServer> {
  const worlds = new Worlds();
  const app = new Hono<WorldBinding>();
  for (const path of sharesPages ? ['*'] : CROSS_ORIGIN_PATHS) app.use(path, cors());
  app.route('/', createApi());
  app.route('/demo/pictures', createPictures());
  app.route('/demo/uploads', createUploads());
  app.route('/demo/viewer', createViewer());
  app.route('/demo/stand-ins', createStandIns());
  // Last, because the pages' security headers apply to everything under /demo that follows.
  app.route('/demo', createPages());
  if (application) addApplication(app, application);

  return new Promise((resolve) => {
    const server = serve({ port, hostname: host, fetch: answer }, (address) =>
      resolve({
        url: `http://${LOCAL_HOSTS.includes(host) ? 'localhost' : host}:${address.port}`,
        close: () => close(server),
      }),
    );
  });

  function answer(request: Request, { outgoing }: NodeBindings): Response | Promise<Response> {
    const url = new URL(request.url);
    const [, prefix, kind, name, path] = WORLD_PATH.exec(url.pathname) ?? [
      '',
      '',
      'worlds',
      'main',
      url.pathname,
    ];
    url.pathname = path;
    const address = url.origin + prefix;
    const world = worlds.get(name);
    const breakOff = () => void outgoing.destroy();
    return app.fetch(new Request(url, request), {
      world,
      isAnotherSystem: kind === 'other-worlds',
      address,
      breakOff,
    });
  }
}

/** Browsers open connections in advance, and `server.close` alone waits forever for an unused one. */
function close(server: ServerType): Promise<void> {
  return new Promise((closed) => {
    server.close(() => closed());
    if ('closeAllConnections' in server) server.closeAllConnections();
  });
}

type NodeBindings = HttpBindings | Http2Bindings;

export interface DemoServer {
  readonly url: string;
  close(): Promise<void>;
}
