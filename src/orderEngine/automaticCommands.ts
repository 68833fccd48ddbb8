/*
 * Sorts out the commands that an order carries in `automatic_commands` and turns them into store
 * actions. The predicates tell whether an order has such commands, with or without a sound, and
 * the comparison ranks orders by the priority of their sound. The last function drops the commands
 * to be skipped and wraps the rest, in list order, as actions; it returns these and leaves
 * dispatching to the caller. A missing list is treated like an empty one throughout.
 */
import { runOrderCommandAction } from '@/rdx/order/actions';
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';

// What the app does with an order by itself, once the order was fetched.

type Automated = Pick<OrderInfo, 'automatic_commands'>;

/**
 * Only undefined means silent; a sound object without a priority still counts as a sound.
 */
export const checkAutomaticActionWithSound = ({ sound }: OrderCommand) => sound !== undefined;

export const checkOrderHasNewState = ({ has_new_state }: OrderInfo) => has_new_state;

/**
 * False for a missing list as well as for an empty one.
 */
export const checkOrderHasAutomaticAction = ({ automatic_commands }: Automated) => !!automatic_commands?.length;

/**
 * Not the opposite of the check for commands without sound: with one ringing and one silent
 * command both are true, with no commands both are false.
 */
export const checkOrderHasAutomaticActionWithSound = ({ automatic_commands }: Automated) =>
  automatic_commands?.some(checkAutomaticActionWithSound) ?? false;

/**
 * One silent command is enough, even if others in the list ring.
 */
export const checkOrderHasAutomaticActionWithoutSound = ({ automatic_commands }: Automated) =>
  automatic_commands?.some((command) => !checkAutomaticActionWithSound(command)) ?? false;

/**
 * The first command with a sound decides, even if a later one has another priority. Without a
 * sound or a priority the result is 0, so the subtraction in the comparison never meets undefined.
 */
const getSoundPriority = ({ automatic_commands }: Automated) =>
  automatic_commands?.find(checkAutomaticActionWithSound)?.sound?.priority || 0;

/** For sorting: the order that is to ring comes first. */
export const compareOrdersBySoundPriority = (one: Automated, other: Automated) =>
  getSoundPriority(one) - getSoundPriority(other);

/**
 * Takes the order first and returns the predicate for `filter`. A command is dropped only if both
 * flags are set: with `skip_on_init` it still runs for an order that isn't new, and without it, it
 * runs for new orders too.
 */
export const checkOrderAutomaticActionShouldNotBeSkippedOnInit =
  ({ is_new }: Pick<OrderInfo, 'is_new'>) =>
  ({ skip_on_init }: OrderCommand) =>
    !(skip_on_init && is_new);

/** Without their sounds: these were played before. */
export const mapOrderToRunOrderAction = (order: Automated & Pick<OrderInfo, 'is_new'>) =>
  (order.automatic_commands ?? [])
    .filter(checkOrderAutomaticActionShouldNotBeSkippedOnInit(order))
    .map(({ type, payload }) => runOrderCommandAction({ type, payload }));
