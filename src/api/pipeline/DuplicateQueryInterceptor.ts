import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';

/** Where an operation has a parameter of its own under a standard name, the operation's own is sent alone. */
export class DuplicateQueryInterceptor implements HttpInterceptor {
  constructor(private readonly standardNames: string[]) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const query = request.url.searchParams;
    for (const name of this.standardNames) {
      const [first, ...others] = query.getAll(name);
      if (first !== undefined && others.length > 0) query.set(name, first);
    }
    return next(request);
  }
}
