/** Settles with the work or, when that takes too long, with the error. The work itself goes on. */
export const withTimeLimit = <T>(work: Promise<T>, milliseconds: number, makeError: () => Error): Promise<T> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(makeError()), milliseconds);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
