export function sleep(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** Settles like the given promise, or fails when that takes longer than the given time. */
export function withTimeout<T>(milliseconds: number, promise: Promise<T>): Promise<T> {
  const timeout = sleep(milliseconds).then(() => {
    throw new Error(`Timed out in ${milliseconds}ms.`);
  });
  return Promise.race([promise, timeout]);
}
