/*
 * Merges the groups of actions into one table and turns it into methods bound to a sandbox's
 * context. The groups share one namespace, so a repeated name would replace the earlier action.
 */
import type { Infer } from '../../src/api/contract/schema';
import type { SandboxContext } from '../SandboxContext';
import { type Action, runAction } from './Action';
import { clientActions } from './actions/clients';
import { orderActions } from './actions/orders';
import { platformActions } from './actions/platform';
import { printerActions } from './actions/printers';
import { providerActions } from './actions/providers';
import { reportActions } from './actions/reports';

export const actions = {
  ...orderActions,
  ...providerActions,
  ...platformActions,
  ...clientActions,
  ...printerActions,
  ...reportActions,
};
type Actions = typeof actions;

/**
 * The request may be omitted if an empty object fits it: `clearFaults()` compiles, `addOrder()`
 * does not, as it needs a `provider_id`.
 */
type Method<A extends Action> =
  Record<never, never> extends Infer<A['request']>
    ? (request?: Infer<A['request']>) => ReturnType<A['run']>
    : (request: Infer<A['request']>) => ReturnType<A['run']>;

/** The operator's actions as methods, for tests that run in the sandbox's own process. */
export type Operator = { [N in keyof Actions]: Method<Actions[N]> };

/**
 * The default `{}` lets calls without an argument pass validation as an empty request.
 */
export const operatorOf = (context: SandboxContext) =>
  Object.fromEntries(
    Object.entries(actions).map(([name, one]) => [name, (request: unknown = {}) => runAction(one, request, context)]),
  ) as Operator;
