import type { Action } from '@reduxjs/toolkit';
import { HttpErrorUtils, isHttpClientResponseError, NonTarvResponseError } from '@/api/http/errors';
import type { RootState } from '@/rdx/allReducers';
import {
  removeOrdersFromPendingActionsAction,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
} from '@/rdx/order/actions';
import { selectOrderState, selectPollingOrderByFullOrderId } from '@/rdx/order/selectors';
import { guardIsOrderCommand, type OrderCommand } from '@/rdx/order/types';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/actions';
import { guardIsHttpStatusServerResponseError } from '../stateTransitionErrors';

/** The order takes commands again, and its buttons no longer wait. */
export const releaseOrder = (orderId: string): Action[] => [
  setPendingOrderTransitionRequestFinished(orderId),
  removeOrdersFromPendingActionsAction([orderId]),
];

/** The platform itself did not say no: the command may have been carried out all the same. */
export const isOutcomeUnknown = (error: unknown) =>
  !isHttpClientResponseError(error) ||
  guardIsHttpStatusServerResponseError(error) ||
  HttpErrorUtils.isInstanceOf(error, NonTarvResponseError);

/**
 * Frees the order and tells staff that the command failed. The error counts for as long as the order stays in the state
 * in which the command was given. What staff had to enter is not kept for another try.
 */
export const getCommandFailureActions = (
  stateWhenGiven: RootState,
  orderId: string,
  command: OrderCommand,
  error: unknown,
): Action[] => {
  const failure = setOrderStateTransitionWithError({
    orderId,
    isErrorVisible: true,
    failedOrderCommand: guardIsOrderCommand(command) ? command : undefined,
    orderState: selectOrderState(stateWhenGiven, orderId),
    pollingOrderState: selectPollingOrderByFullOrderId(stateWhenGiven, orderId)?.provider_state,
  });
  const actions = [...releaseOrder(orderId), failure];
  return guardIsHttpStatusServerResponseError(error)
    ? [...actions, updatePlatformStatusAsyncAction.request()]
    : actions;
};
