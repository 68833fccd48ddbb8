import type { ApiCodeName, Envelope } from '../src/api/contract/codes';

type Details = Pick<Envelope, 'error_data' | 'validation_errors'>;

/** Thrown by an operation that the platform refuses; nothing was changed then. */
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
