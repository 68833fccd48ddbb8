import type { ApiCodeName, Envelope } from '../src/api/contract/codes';

type Details = Pick<Envelope, 'error_data' | 'validation_errors'>;

/** Thrown when the platform refuses an operation. It has to be thrown before anything is changed. */
export class Refusal extends Error {
  constructor(
    readonly code: ApiCodeName,
    readonly details: Details = {},
  ) {
    super([code, ...(details.validation_errors ?? []).map(({ message }) => message)].join(': '));
  }
}

export const refuseField = (field: string, message: string) =>
  new Refusal('INVALID_REQUEST', { validation_errors: [{ field, message }] });
