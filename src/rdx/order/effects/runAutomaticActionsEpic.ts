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

// What the app does with an order by itself, once the order was fetched.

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

/** For sorting: the order that is to ring comes first. */
export const compareOrdersBySoundPriority = (one: Automated, other: Automated) =>
  getSoundPriority(one) - getSoundPriority(other);

const checkOrderAutomaticActionShouldNotBeSkippedOnInit =
  ({ is_new }: Pick<OrderInfo, 'is_new'>) =>
  ({ skip_on_init }: OrderCommand) =>
    !(skip_on_init && is_new);

/** Without their sounds: these were played before. */
export const mapOrderToRunOrderAction = (order: Automated & Pick<OrderInfo, 'is_new'>) =>
  (order.automatic_commands ?? [])
    .filter(checkOrderAutomaticActionShouldNotBeSkippedOnInit(order))
    .map(({ type, payload }) => runOrderCommandAction({ type, payload }));

/** Staff hear of an order before the app deals with it. */
const DELAY_AFTER_SOUND_MS = 3000;

const hasAutomaticCommand = ({ automatic_commands }: OrderInfo, type: 'DO_ACCEPT' | 'DO_START_PREPARATION') =>
  automatic_commands?.some((command) => command.type === type) ?? false;

/** Nothing, when staff or the platform were quicker. */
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

/** Unless the same sound began anew meanwhile: that one calls for another order, and must not be cut short. */
const stopInTime = (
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

/** The same records may end an earlier command on the order, which gives it free: that must not free it from the new one. */
const afterOthers = (actions: Action[]) => from(actions).pipe(observeOn(asyncScheduler));

/** One order rings for all; the others' commands run without a sound. */
const runAutomaticActions = (orders: OrderInfo[], action$: Observable<Action>, state$: StateObservable<RootState>) => {
  const [ringing] = orders.filter(checkOrderHasAutomaticActionWithSound).sort(compareOrdersBySoundPriority);
  const runAtOnce = orders.filter((order) => order !== ringing).flatMap(mapOrderToRunOrderAction);
  const sound = ringing?.automatic_commands?.find(checkAutomaticActionWithSound)?.sound;
  if (!ringing || !sound) return afterOthers(runAtOnce);
  const play = playSoundAction({ sound: sound.type });
  return merge(
    of(play),
    afterOthers(runAtOnce),
    stopInTime(play, sound, action$),
    timer(DELAY_AFTER_SOUND_MS).pipe(
      // Staff have decided by themselves, and the platform may not know it yet.
      takeUntil(getNewerCommands(action$, ringing.full_order_id)),
      concatMap(() => getPostTimerActionsForHighestPrioritySound(ringing, state$.value)),
    ),
  );
};

/**
 * What the app does by itself with orders that reached a new state. Side by side: each fetch has times of its own. After an
 * outage it looks at the others too, but for those about which staff, or the app, are just asking the platform.
 */
export const runAutomaticActionsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    mergeMap(({ payload: { ordersMap, shouldIgnoreNewStateCheckOnSuccess } }) => {
      const pending = selectPendingActions(state$.value);
      const orders = Object.values(ordersMap).filter(
        (order) =>
          // The platform takes commands for the groups of a dine-in order only.
          !isBaseVirtualOrder(order) &&
          checkOrderHasAutomaticAction(order) &&
          (shouldIgnoreNewStateCheckOnSuccess || checkOrderHasNewState(order)) &&
          // One that a single answer lacked is new once more, while its command is on its way.
          (!pending[order.full_order_id] || (checkOrderHasNewState(order) && !order.is_new)),
      );
      return runAutomaticActions(orders, action$, state$).pipe(untilStoreCleanup(action$));
    }),
  );
