import type { Action } from '@reduxjs/toolkit';
import { HttpErrorUtils, HttpStatusError, saysPlatform } from '@/api/http/errors';
import type { RootState } from '@/rdx/allReducers';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/slice';
import { setOrderStateTransitionWithError } from '../../actions';
import { selectOrderState, selectPollingOrderByFullOrderId } from '../../selectors';
import { guardIsOrderCommand, type OrderCommand } from '../../types';

/** The order already is where the command would take it, so that the command counts as done. */
export const isNoOpStateTransitionError = (error: unknown) =>
  saysPlatform(error, 'ALREADY_IN_THIS_STATE') || saysPlatform(error, 'DUPLICATE_STATE_TRANSITION');

/** Something in front of the platform answered in its place. */
const isGatewayError = (error: unknown) => HttpErrorUtils.isInstanceOf(error, HttpStatusError);

/**
 * Tells staff that a command failed. The error counts for as long as the order stays in the state in which the command was
 * given. What staff had to enter is not kept for another try.
 */
export const showCommandError = (
  stateWhenGiven: RootState,
  orderId: string,
  command: OrderCommand,
  error: unknown,
): Action[] => [
  setOrderStateTransitionWithError({
    orderId,
    isErrorVisible: true,
    failedOrderCommand: guardIsOrderCommand(command) ? command : undefined,
    orderState: selectOrderState(stateWhenGiven, orderId),
    pollingOrderState: selectPollingOrderByFullOrderId(stateWhenGiven, orderId)?.provider_state,
  }),
  ...(isGatewayError(error) ? [updatePlatformStatusAsyncAction.request()] : []),
];
