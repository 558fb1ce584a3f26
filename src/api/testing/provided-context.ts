declare module 'vitest' {
  export interface ProvidedContext {
    /** Address of the demo backend that runs beside the unit tests. */
    demoBackend: string;
    /** How far the clocks of backend and page are ahead of the machine's, in milliseconds. */
    clockMovedBy: number;
  }
}

export {};
