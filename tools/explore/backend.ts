import { once } from 'node:events';
import { Worker } from 'node:worker_threads';

/** A demo backend with a clock of its own, which can be put forward. */
export class Backend {
  readonly url: string;
  private readonly worker: Worker;
  private offset: number;

  private constructor(worker: Worker, url: string, offset: number) {
    this.worker = worker;
    this.url = url;
    this.offset = offset;
  }

  /** `path` is the world's, which decides how the backend answers. */
  static async start(time: number, path: string): Promise<Backend> {
    const offset = time - Date.now();
    const worker = new Worker(new URL('backend-thread.ts', import.meta.url), {
      workerData: offset,
    });
    const [url] = (await once(worker, 'message')) as [string];
    return new Backend(worker, url + path, offset);
  }

  get now(): number {
    return Date.now() + this.offset;
  }

  putForward(milliseconds: number): void {
    this.offset += milliseconds;
    this.worker.postMessage(milliseconds);
  }

  async stop(): Promise<void> {
    await this.worker.terminate();
  }
}
