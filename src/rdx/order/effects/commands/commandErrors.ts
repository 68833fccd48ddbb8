import {
  HttpErrorUtils,
  HttpStatusError,
  isHttpClientResponseError,
  NonTarvResponseError,
  saysPlatform,
} from '@/api/http/errors';

// What the error of a command says about the order.

/** The order already is where the command would take it, so that the command counts as done. */
export const isNoOpStateTransitionError = (error: unknown) =>
  saysPlatform(error, 'ALREADY_IN_THIS_STATE') || saysPlatform(error, 'DUPLICATE_STATE_TRANSITION');

/** Something in front of the platform answered in its place. */
export const isGatewayError = (error: unknown) => HttpErrorUtils.isInstanceOf(error, HttpStatusError);

/** The platform itself did not say no: the command may have been carried out all the same. */
export const isOutcomeUnknown = (error: unknown) =>
  !isHttpClientResponseError(error) ||
  isGatewayError(error) ||
  HttpErrorUtils.isInstanceOf(error, NonTarvResponseError);
