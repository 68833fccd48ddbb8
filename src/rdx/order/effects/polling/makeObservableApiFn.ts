import { defer, type Observable } from 'rxjs';

/** Whoever leaves the stream does not want the reply any more; the request itself goes on. */
export const makeObservableApiFn =
  <Args extends unknown[], Reply>(operation: (...args: Args) => Promise<Reply>) =>
  (...args: Args): Observable<Reply> =>
    defer(() => operation(...args));
