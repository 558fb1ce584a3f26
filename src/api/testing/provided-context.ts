declare module 'vitest' {
  export interface ProvidedContext {
    /** Address of the demo backend that runs beside the unit tests. */
    demoBackend: string;
  }
}

export {};
