import { NamedError } from './HttpErrorUtils';

/** Something else than the platform answered, and called it a success: the sign-in page of a public network, for example. */
export class NonTarvResponseError extends NamedError {
  constructor(
    readonly url: string,
    readonly httpStatus: number,
    readonly contentType: string | null,
    readonly body: unknown,
  ) {
    super();
  }

  getClassName() {
    return 'NonTarvResponseError';
  }
}
