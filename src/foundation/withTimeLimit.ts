/** Settles like the given promise, or rejects when that takes too long. The work itself isn't cancelled. */
export const withTimeLimit = <T>(work: Promise<T>, milliseconds: number, makeError: () => Error): Promise<T> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(makeError()), milliseconds);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
