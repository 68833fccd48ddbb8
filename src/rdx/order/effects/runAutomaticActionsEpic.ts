import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import {
  asyncScheduler,
  concatMap,
  EMPTY,
  filter,
  from,
  map,
  merge,
  mergeMap,
  type Observable,
  observeOn,
  of,
  takeUntil,
  timer,
} from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { getTimeSinceLastTap } from '@/platform/touchables/blindTaps';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  fetchOrdersAsyncAction,
  hideOrderAlertAction,
  playSoundAction,
  runOrderCommandAction,
  setActionRequiredAlertAction,
  stopSoundAction,
} from '@/rdx/order/actions';
import { selectOrderState, selectPendingActions } from '@/rdx/order/selectors';
import {
  isBaseVirtualOrder,
  isScheduledOrder,
  type OrderCommand,
  type OrderCommandSound,
  type OrderInfo,
} from '@/rdx/order/types';
import { selectIsAutoAcceptanceOrderFlow } from '@/rdx/provider/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { getNewerCommands } from './commands/followCommand';

// Runs automatic commands, such as accepting an order, after the order was fetched.

type Automated = Pick<OrderInfo, 'automatic_commands'>;

const checkAutomaticActionWithSound = ({ sound }: OrderCommand) => sound !== undefined;

const checkOrderHasNewState = ({ has_new_state }: OrderInfo) => has_new_state;

const checkOrderHasAutomaticAction = ({ automatic_commands }: Automated) => !!automatic_commands?.length;

const checkOrderHasAutomaticActionWithSound = ({ automatic_commands }: Automated) =>
  automatic_commands?.some(checkAutomaticActionWithSound) ?? false;

export const checkOrderHasAutomaticActionWithoutSound = ({ automatic_commands }: Automated) =>
  automatic_commands?.some((command) => !checkAutomaticActionWithSound(command)) ?? false;

const getSoundPriority = ({ automatic_commands }: Automated) =>
  automatic_commands?.find(checkAutomaticActionWithSound)?.sound?.priority || 0;

/** For sorting: the order whose sound is played comes first. */
export const compareOrdersBySoundPriority = (one: Automated, other: Automated) =>
  getSoundPriority(one) - getSoundPriority(other);

const checkOrderAutomaticActionShouldNotBeSkippedOnInit =
  ({ is_new }: Pick<OrderInfo, 'is_new'>) =>
  ({ skip_on_init }: OrderCommand) =>
    !(skip_on_init && is_new);

/** Without their sounds, which are played separately. */
export const mapOrderToRunOrderAction = (order: Automated & Pick<OrderInfo, 'is_new'>) =>
  (order.automatic_commands ?? [])
    .filter(checkOrderAutomaticActionShouldNotBeSkippedOnInit(order))
    .map(({ type, payload }) => runOrderCommandAction({ type, payload }));

/** Staff hear the sound before the command runs. */
const DELAY_AFTER_SOUND_MS = 3000;
/** Longer than a finger stays down. */
const TAP_MS = 500;

/** A finger may just be on a button that accepts the order with another cooking time, or rejects it. */
const waitForFinger = () => (getTimeSinceLastTap() < TAP_MS ? timer(TAP_MS) : of(0));

const hasAutomaticCommand = ({ automatic_commands }: OrderInfo, type: 'DO_ACCEPT' | 'DO_START_PREPARATION') =>
  automatic_commands?.some((command) => command.type === type) ?? false;

/** Empty if the order has changed its state since the sound began. */
const getPostTimerActionsForHighestPrioritySound = (order: OrderInfo, state: RootState): Action[] => {
  if (selectOrderState(state, order.full_order_id) !== order.state) return [];
  const actions: Action[] = mapOrderToRunOrderAction(order);
  if (isScheduledOrder(order) && hasAutomaticCommand(order, 'DO_START_PREPARATION')) {
    actions.unshift(setActionRequiredAlertAction({ alertType: 'scheduledOrder' }));
  }
  if (selectIsAutoAcceptanceOrderFlow(state) && hasAutomaticCommand(order, 'DO_ACCEPT')) {
    actions.push(hideOrderAlertAction({ alertType: 'incomingOrder', timestamp: TarvAdjustedDate.now() }));
  }
  return actions;
};

/** If the same sound has started again for another order, it isn't stopped. */
const stopAfterMaxDuration = (
  played: ReturnType<typeof playSoundAction>,
  { type, max_duration_millis }: OrderCommandSound,
  action$: Observable<Action>,
) => {
  if (!max_duration_millis) return EMPTY;
  const playedAgain$ = action$.pipe(
    actionFilter(playSoundAction),
    filter((action) => action !== played && action.payload.sound === type),
  );
  return timer(max_duration_millis).pipe(
    map(() => stopSoundAction(type)),
    takeUntil(playedAgain$),
  );
};

/**
 * Dispatches asynchronously: the same fetch may finish an earlier command for the order and clear its pending state. If the new
 * command had already started, its pending state would be cleared, too.
 */
const dispatchLater = (actions: Action[]) => from(actions).pipe(observeOn(asyncScheduler));

/** Only one order plays its sound. The commands of the others run at once. */
const runAutomaticActions = (orders: OrderInfo[], action$: Observable<Action>, state$: StateObservable<RootState>) => {
  const [announced] = orders.filter(checkOrderHasAutomaticActionWithSound).sort(compareOrdersBySoundPriority);
  const runAtOnce = orders.filter((order) => order !== announced).flatMap(mapOrderToRunOrderAction);
  const sound = announced?.automatic_commands?.find(checkAutomaticActionWithSound)?.sound;
  if (!announced || !sound) return dispatchLater(runAtOnce);
  const play = playSoundAction({ sound: sound.type });
  return merge(
    of(play),
    dispatchLater(runAtOnce),
    stopAfterMaxDuration(play, sound, action$),
    timer(DELAY_AFTER_SOUND_MS).pipe(
      concatMap(waitForFinger),
      // Staff have sent a command themselves. The order's state may not show it yet.
      takeUntil(getNewerCommands(action$, announced.full_order_id)),
      concatMap(() => getPostTimerActionsForHighestPrioritySound(announced, state$.value)),
    ),
  );
};

/**
 * Runs the automatic commands of orders with a new state. After an outage it does so for all orders, except for those with a
 * pending command. `mergeMap`, so that the next fetch doesn't cancel the sounds and timers of this one.
 */
export const runAutomaticActionsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    mergeMap(({ payload: { ordersMap, shouldIgnoreNewStateCheckOnSuccess } }) => {
      const pending = selectPendingActions(state$.value);
      const orders = Object.values(ordersMap).filter(
        (order) =>
          // The platform accepts no commands for the base record of a table.
          !isBaseVirtualOrder(order) &&
          checkOrderHasAutomaticAction(order) &&
          (shouldIgnoreNewStateCheckOnSuccess || checkOrderHasNewState(order)) &&
          // If a poll lacked the order by mistake, it comes back as a new one while its command is still in flight.
          (!pending[order.full_order_id] || (checkOrderHasNewState(order) && !order.is_new)),
      );
      return runAutomaticActions(orders, action$, state$).pipe(untilStoreCleanup(action$));
    }),
  );
