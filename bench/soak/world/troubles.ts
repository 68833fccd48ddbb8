import type { Dice } from '../../../sandbox/content/dice';
import type { Fault } from '../../../sandbox/operator/Faults';
import { operationNames } from '../../../sandbox/operator/operationNames';

type Failure = Omit<Fault, 'operation' | 'times' | 'delay_ms'>;

/** What one request meets. Times are milliseconds. */
export interface Passage {
  there: number;
  back: number;
  failure?: Failure;
  /** The records in the answer are so old. */
  lag?: number;
  /** Orders that the answer should list, and doesn't. */
  lacks?(orderId: number): boolean;
}

/** What the requests meet for a while. */
export interface Road {
  /** What is wrong with it, where the trouble's name does not say it all. */
  detail?: string;
  meet(operation: string): Passage;
}

interface Trouble {
  name: string;
  /** How often it comes, against the others. */
  weight: number;
  seconds: [least: number, most: number];
  /** The tablet itself notices that it has no connection. */
  isNoticed?: boolean;
  /** Whatever orders need gets through, so that they have to ring, and to be shown as they are. */
  sparesOrders?: boolean;
  begin(dice: Dice): Road;
}

/** The request did not get through, or the platform was unable to do anything. */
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

/** The platform did what it was asked for, and its answer got lost. */
const lostAnswers: readonly [Failure, ...Failure[]] = [
  { answer: 'drop', is_carried_out: true },
  { answer: 'never', is_carried_out: true },
  { answer: 'garbage', is_carried_out: true },
  { http_status: 504, is_carried_out: true },
];

/** Without any of them alone, an order might get stuck on its way. */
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
const sideOperations = operationNames.filter((operation) => !isNeeded(operation));

export const isPoll = (operation: string) => operation === 'polling' || operation === 'pollForProviders';

const anyFailure = (dice: Dice) => dice.pick(dice.isOneIn(2) ? refusals : lostAnswers);

const quick = (dice: Dice): Passage => ({ there: dice.between(10, 90), back: dice.between(10, 120) });
const slow = (dice: Dice, most: number): Passage => ({ there: dice.between(50, most), back: dice.between(50, most) });

const road = (choose: (operation: string) => Passage, detail?: string): Road => ({ meet: choose, detail });

export const clearRoad = (dice: Dice) => road(() => quick(dice));

const failBy = (dice: Dice, failure: Failure, what: string, isHit: (operation: string) => boolean) =>
  road(
    (operation) => ({ ...quick(dice), failure: isHit(operation) ? failure : undefined }),
    `${what} ${JSON.stringify(failure)}`,
  );

const failOne = (dice: Dice, broken = '') =>
  failBy(dice, anyFailure(dice), broken, (operation) => operation === broken);
const failAll = (dice: Dice, failure: Failure) => failBy(dice, failure, 'all', () => true);

export const troubles: readonly [Trouble, ...Trouble[]] = [
  { name: 'slow line', weight: 4, seconds: [30, 900], begin: (dice) => road(() => slow(dice, 2500)) },
  { name: 'very slow line', weight: 2, seconds: [30, 600], begin: (dice) => road(() => slow(dice, 20_000)) },
  {
    name: 'every other request fails',
    weight: 6,
    seconds: [30, 900],
    begin: (dice) => road(() => ({ ...quick(dice), failure: dice.isOneIn(2) ? anyFailure(dice) : undefined })),
  },
  {
    name: 'one operation fails that orders need',
    weight: 6,
    seconds: [30, 600],
    begin: (dice) => failOne(dice, dice.pick(neededOperations)),
  },
  {
    name: 'one operation fails that orders do without',
    weight: 8,
    seconds: [60, 1800],
    sparesOrders: true,
    begin: (dice) => failOne(dice, sideOperations[dice.between(0, sideOperations.length - 1)]),
  },
  {
    name: 'all fails that orders do without',
    weight: 4,
    seconds: [30, 600],
    sparesOrders: true,
    begin: (dice) => failBy(dice, anyFailure(dice), '', (operation) => !isNeeded(operation)),
  },
  {
    name: 'records lag behind the polls',
    weight: 6,
    seconds: [60, 1800],
    sparesOrders: true,
    begin: (dice) => {
      const longest = dice.between(300, 5000);
      const lagOf = (operation: string) =>
        operation === 'getOrdersByIdsForProviders' ? dice.between(300, longest) : undefined;
      return road((operation) => ({ ...quick(dice), lag: lagOf(operation) }), `by up to ${longest} ms`);
    },
  },
  {
    name: 'polls lack orders',
    weight: 4,
    seconds: [30, 900],
    begin: (dice) =>
      road((operation) => {
        const lost = dice.between(0, 2);
        const isLacking = isPoll(operation) && dice.isOneIn(4);
        return { ...quick(dice), lacks: isLacking ? (orderId) => orderId % 3 === lost : undefined };
      }),
  },
  {
    name: 'answers get lost',
    weight: 4,
    seconds: [20, 300],
    begin: (dice) => road(() => ({ ...quick(dice), failure: dice.isOneIn(3) ? undefined : dice.pick(lostAnswers) })),
  },
  { name: 'platform down', weight: 3, seconds: [10, 900], begin: (dice) => failAll(dice, dice.pick(refusals)) },
  { name: 'dead line', weight: 3, seconds: [10, 600], begin: (dice) => failAll(dice, { answer: 'never' }) },
  { name: 'portal', weight: 1, seconds: [30, 300], begin: (dice) => failAll(dice, { answer: 'page' }) },
  {
    name: 'no network',
    weight: 4,
    seconds: [5, 900],
    isNoticed: true,
    begin: (dice) => failAll(dice, { answer: 'drop' }),
  },
];
