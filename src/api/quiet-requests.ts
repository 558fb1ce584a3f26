let isQuiet = false;

/**
 * The requests that `send` starts before it returns open no error dialog when they fail. For a look at what a
 * change has done: the owner already knows that the change has failed or succeeded.
 */
export function quietly<T>(send: () => T): T {
  isQuiet = true;
  try {
    return send();
  } finally {
    isQuiet = false;
  }
}

/** For the interceptors, which run when a request starts. */
export const isSentQuietly = () => isQuiet;
