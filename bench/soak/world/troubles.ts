/*
 * Describes network troubles as data, each with a begin function that turns dice into a
 * NetworkState, whose transfer then settles the fate of single requests. What begin rolls stays
 * fixed for the whole trouble, while what transfer rolls changes from request to request, so
 * moving a roll between the two changes the trouble's nature. Operations are split into those that
 * orders need and the rest, and several troubles strike only one side of that split.
 */
import type { Dice } from '../../../sandbox/content/dice';
import type { Fault } from '../../../sandbox/operator/Faults';
import { operationNames } from '../../../sandbox/operator/operationNames';

type Failure = Omit<Fault, 'operation' | 'times' | 'delay_ms'>;

/** What happens to one request. Times are in milliseconds. */
export interface Transfer {
  requestMs: number;
  responseMs: number;
  failure?: Failure;
  /** Age of the records in the response. */
  lag?: number;
  /** True for orders that are missing in the response. */
  isMissing?(orderId: number): boolean;
}

/** Decides what happens to requests while a trouble lasts. */
export interface NetworkState {
  /** For the reports, in addition to the trouble's name. */
  detail?: string;
  transfer(operation: string): Transfer;
}

interface Trouble {
  name: string;
  /** Its frequency, relative to the others. */
  weight: number;
  seconds: [least: number, most: number];
  /** The device reports that it is offline. */
  isNoticed?: boolean;
  /** Requests for orders still succeed, so the checks expect new orders to ring and states to be current. */
  sparesOrders?: boolean;
  begin(dice: Dice): NetworkState;
}

/** The request had no effect. */
const refusals: readonly [Failure, ...Failure[]] = [
  { answer: 'drop' },
  { answer: 'never' },
  { answer: 'garbage' },
  { answer: 'page' },
  { http_status: 502 },
  { http_status: 503 },
  { code: 1 },
  { code: 1005 },
];

/** The request took effect, but its response got lost. */
const lostAnswers: readonly [Failure, ...Failure[]] = [
  { answer: 'drop', is_carried_out: true },
  { answer: 'never', is_carried_out: true },
  { answer: 'garbage', is_carried_out: true },
  { http_status: 504, is_carried_out: true },
];

/** If any of these fails, orders can get stuck. */
const neededOperations = [
  'polling',
  'pollForProviders',
  'getOrdersByIdsForProviders',
  'getAllowedCookingDurations2',
  'acceptOrder2',
  'rejectOrder2',
  'startWaitingForPrepConfirmation',
  'confirmPreparing2',
  'finishPreparation2',
  'setOrderAsPickedUp2',
  'setOrderAsDelivered2',
  'confirmCashPayment2',
  'rejectCashPayment2',
  'deliveryAuthenticate',
  'deliveryGetAccessToken',
] as const;

const isNeeded = (operation: string) => neededOperations.some((one) => one === operation);
/**
 * An operation missing from neededOperations lands here, so troubles that spare orders may break
 * it. One that orders come to depend on has to be listed above.
 */
const sideOperations = operationNames.filter((operation) => !isNeeded(operation));

export const isPoll = (operation: string) => operation === 'polling' || operation === 'pollForProviders';

/**
 * The group is chosen first, then the failure, so each of the eight refusals has a chance of 1 in
 * 16, and each of the four lost answers 1 in 8.
 */
const anyFailure = (dice: Dice) => dice.pick(dice.isOneIn(2) ? refusals : lostAnswers);

const quick = (dice: Dice): Transfer => ({ requestMs: dice.between(10, 90), responseMs: dice.between(10, 120) });
/**
 * Both ways are rolled separately, so a request can take up to twice the limit: 5000 ms for 2500.
 * The limit must not be below 50.
 */
const slow = (dice: Dice, most: number): Transfer => ({
  requestMs: dice.between(50, most),
  responseMs: dice.between(50, most),
});

const networkState = (choose: (operation: string) => Transfer, detail?: string): NetworkState => ({
  transfer: choose,
  detail,
});

export const goodNetwork = (dice: Dice) => networkState(() => quick(dice));

/**
 * The failure is fixed when the trouble begins, and isHit decides which operations meet it; the
 * others stay quick. The detail names the failure as JSON, as in: all {"answer":"drop"}.
 */
const failBy = (dice: Dice, failure: Failure, what: string, isHit: (operation: string) => boolean) =>
  networkState(
    (operation) => ({ ...quick(dice), failure: isHit(operation) ? failure : undefined }),
    `${what} ${JSON.stringify(failure)}`,
  );

/**
 * The default stands in when the index into sideOperations finds nothing.
 */
const failOne = (dice: Dice, broken = '') =>
  failBy(dice, anyFailure(dice), broken, (operation) => operation === broken);
const failAll = (dice: Dice, failure: Failure) => failBy(dice, failure, 'all', () => true);

export const troubles: readonly [Trouble, ...Trouble[]] = [
  { name: 'slow connection', weight: 4, seconds: [30, 900], begin: (dice) => networkState(() => slow(dice, 2500)) },
  {
    name: 'very slow connection',
    weight: 2,
    seconds: [30, 600],
    begin: (dice) => networkState(() => slow(dice, 20_000)),
  },
  {
    name: 'every other request fails',
    weight: 6,
    seconds: [30, 900],
    // Rolled for each request, so half of them fail on average, not strictly in turn, and each in
    // its own way.
    begin: (dice) => networkState(() => ({ ...quick(dice), failure: dice.isOneIn(2) ? anyFailure(dice) : undefined })),
  },
  {
    name: 'an operation that orders need fails',
    weight: 6,
    seconds: [30, 600],
    begin: (dice) => failOne(dice, dice.pick(neededOperations)),
  },
  {
    name: 'an operation that orders do not need fails',
    weight: 8,
    seconds: [60, 1800],
    sparesOrders: true,
    begin: (dice) => failOne(dice, sideOperations[dice.between(0, sideOperations.length - 1)]),
  },
  {
    name: 'all operations that orders do not need fail',
    weight: 4,
    seconds: [30, 600],
    sparesOrders: true,
    // One failure is rolled for all side operations together.
    begin: (dice) => failBy(dice, anyFailure(dice), '', (operation) => !isNeeded(operation)),
  },
  {
    name: 'records lag behind the polls',
    weight: 6,
    seconds: [60, 1800],
    sparesOrders: true,
    begin: (dice) => {
      // Rolled once as the upper limit. If it is 2000, each fetch of orders by id gets records
      // between 300 and 2000 ms old, while polls get no lag and can name orders ahead of their
      // records.
      const longest = dice.between(300, 5000);
      const lagOf = (operation: string) =>
        operation === 'getOrdersByIdsForProviders' ? dice.between(300, longest) : undefined;
      return networkState((operation) => ({ ...quick(dice), lag: lagOf(operation) }), `by up to ${longest} ms`);
    },
  },
  {
    name: 'polls lack orders',
    weight: 4,
    seconds: [30, 900],
    begin: (dice) =>
      networkState((operation) => {
        // Rolled for each request, so the missing orders change from poll to poll. With 1, the
        // orders 1, 4 and 7 are hidden. As one poll in four is affected, a given order is absent
        // from about one in twelve.
        const lost = dice.between(0, 2);
        const isLacking = isPoll(operation) && dice.isOneIn(4);
        return { ...quick(dice), isMissing: isLacking ? (orderId) => orderId % 3 === lost : undefined };
      }),
  },
  {
    name: 'responses get lost',
    weight: 4,
    seconds: [20, 300],
    // Two in three requests take effect on the platform without the app learning of it.
    begin: (dice) =>
      networkState(() => ({ ...quick(dice), failure: dice.isOneIn(3) ? undefined : dice.pick(lostAnswers) })),
  },
  { name: 'platform down', weight: 3, seconds: [10, 900], begin: (dice) => failAll(dice, dice.pick(refusals)) },
  { name: 'no responses', weight: 3, seconds: [10, 600], begin: (dice) => failAll(dice, { answer: 'never' }) },
  { name: 'captive portal', weight: 1, seconds: [30, 300], begin: (dice) => failAll(dice, { answer: 'page' }) },
  {
    name: 'no network',
    weight: 4,
    seconds: [5, 900],
    isNoticed: true,
    begin: (dice) => failAll(dice, { answer: 'drop' }),
  },
];
