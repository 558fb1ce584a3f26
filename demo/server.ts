import { serve, type Http2Bindings, type HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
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
const WORLD_PATH = /^(\/worlds\/([\w-]+))(\/.*)$/;

/** The worlds by name. Under `/worlds/<name>/` each test has application and data to itself. */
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
  /** The built application, to be served along with the backend. */
  readonly application?: string;
}

export function startDemoServer({ port, application }: DemoServerOptions): Promise<DemoServer> {
  const worlds = new Worlds();
  const app = new Hono<WorldBinding>();
  app.route('/', createApi());
  // Other origins may load these; the pages are for nobody else, and so stand last.
  app.route('/demo/pictures', createPictures());
  app.route('/demo/uploads', createUploads());
  app.route('/demo/viewer', createViewer());
  app.route('/demo/stand-ins', createStandIns());
  app.route('/demo', createPages());
  if (application) addApplication(app, application);

  return new Promise((resolve) => {
    const server = serve({ port, fetch: answer }, (address) =>
      resolve({
        url: `http://localhost:${address.port}`,
        close: () => new Promise((closed) => server.close(() => closed())),
      }),
    );
  });

  function answer(request: Request, { outgoing }: NodeBindings): Response | Promise<Response> {
    const url = new URL(request.url);
    const [, prefix, name, path] = WORLD_PATH.exec(url.pathname) ?? ['', '', 'main', url.pathname];
    url.pathname = path;
    const address = url.origin + prefix;
    const world = worlds.get(name);
    const breakOff = () => void outgoing.destroy();
    return app.fetch(new Request(url, request), { world, address, breakOff });
  }
}

type NodeBindings = HttpBindings | Http2Bindings;

export interface DemoServer {
  readonly url: string;
  close(): Promise<void>;
}
