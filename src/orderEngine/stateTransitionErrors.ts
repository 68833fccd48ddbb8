import { ApiCode, type ApiCodeName } from '@/api/contract/codes';
import { HttpErrorUtils, HttpStatusError, ServerResponseError } from '@/api/http/errors';

const saidByPlatform = (name: ApiCodeName) => (error: unknown) =>
  HttpErrorUtils.isInstanceOf<ServerResponseError>(error, ServerResponseError) &&
  (error.response?.code === ApiCode[name] || error.response?.message === name);

export const guardIsAlreadyInThisStateServerResponseError = saidByPlatform('ALREADY_IN_THIS_STATE');
export const guardIsDuplicateStateTransitionServerResponseError = saidByPlatform('DUPLICATE_STATE_TRANSITION');

/** The order already is where the command would take it, so that the command counts as done. */
export const isNoOpStateTransitionError = (error: unknown) =>
  guardIsAlreadyInThisStateServerResponseError(error) || guardIsDuplicateStateTransitionServerResponseError(error);

/** Something in front of the platform answered in its place. */
export const guardIsHttpStatusServerResponseError = (error: unknown): error is HttpStatusError =>
  HttpErrorUtils.isInstanceOf(error, HttpStatusError);
