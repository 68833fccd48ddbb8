import type { FieldProblem } from './schema';

/** The result codes of the platform. Responses have the name as `message` and the number as `code`. */
export const ApiCode = {
  OK: 0,
  SERVER_ERROR: 1,
  REFRESH_TOKEN_INVALID: 210,
  NOT_EXISTS: 400,
  NOT_AUTHORIZED: 503,
  INVALID_REQUEST: 702,
  TOO_MANY_REQUESTS: 1005,
  NOT_ENOUGH_PERMISSIONS: 1006,
  PROVIDER_ACCOUNT_INVALID_CREDENTIALS: 5801,
  PROVIDER_APP_PIN_NOT_FOUND: 5813,
  INVALID_PROVIDER_STATUS_TRANSITION: 5831,
  PROVIDER_HAS_NO_VALID_MENU: 5871,
  PROVIDER_WITH_IMAGE_NOT_FOUND: 5872,
  INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE: 9002,
  ALREADY_IN_THIS_STATE: 9019,
  DUPLICATE_STATE_TRANSITION: 55901,
} as const;

export type ApiCodeName = keyof typeof ApiCode;

/** The form of every response. Only `code` tells success (0) from failure, not the HTTP status. */
export interface Envelope<T = unknown> {
  code: number;
  message: string;
  data?: T;
  error_data?: Record<string, unknown>;
  validation_errors?: FieldProblem[];
}
