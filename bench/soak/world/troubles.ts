import type { Dice } from '../../../sandbox/content/dice';
import type { Fault } from '../../../sandbox/operator/Faults';

type Failure = Omit<Fault, 'operation' | 'times' | 'delay_ms'>;

/** What one request meets. Times are milliseconds. */
export interface Passage {
  there: number;
  back: number;
  failure?: Failure;
}

type Road = (operation: string) => Passage;

interface Trouble {
  name: string;
  /** How often it comes, against the others. */
  weight: number;
  seconds: [least: number, most: number];
  /** The tablet itself notices that it has no connection. */
  isNoticed?: boolean;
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
const neededOperations: readonly [string, ...string[]] = [
  'polling',
  'getOrdersByIdsForProviders',
  'getAllowedCookingDurations2',
  'acceptOrder2',
  'finishPreparation2',
  'setOrderAsPickedUp2',
  'confirmCashPayment2',
  'deliveryGetAccessToken',
];

const anyFailure = (dice: Dice) => dice.pick(dice.isOneIn(2) ? refusals : lostAnswers);

const quick = (dice: Dice): Passage => ({ there: dice.between(10, 90), back: dice.between(10, 120) });
const slow = (dice: Dice, most: number): Passage => ({ there: dice.between(50, most), back: dice.between(50, most) });

export const clearRoad =
  (dice: Dice): Road =>
  () =>
    quick(dice);

const allFailBy =
  (choose: (dice: Dice) => Failure): Trouble['begin'] =>
  (dice) => {
    const failure = choose(dice);
    return () => ({ ...quick(dice), failure });
  };

export const troubles: readonly [Trouble, ...Trouble[]] = [
  { name: 'slow line', weight: 4, seconds: [30, 900], begin: (dice) => () => slow(dice, 2500) },
  { name: 'very slow line', weight: 2, seconds: [30, 600], begin: (dice) => () => slow(dice, 20_000) },
  {
    name: 'every other request fails',
    weight: 6,
    seconds: [30, 900],
    begin: (dice) => () => ({ ...quick(dice), failure: dice.isOneIn(2) ? anyFailure(dice) : undefined }),
  },
  {
    name: 'one operation fails',
    weight: 6,
    seconds: [30, 600],
    begin: (dice) => {
      const broken = dice.pick(neededOperations);
      const failure = anyFailure(dice);
      return (operation) => ({ ...quick(dice), failure: operation === broken ? failure : undefined });
    },
  },
  {
    name: 'answers get lost',
    weight: 4,
    seconds: [20, 300],
    begin: (dice) => () => ({ ...quick(dice), failure: dice.isOneIn(3) ? undefined : dice.pick(lostAnswers) }),
  },
  { name: 'platform down', weight: 3, seconds: [10, 900], begin: allFailBy((dice) => dice.pick(refusals)) },
  { name: 'dead line', weight: 3, seconds: [10, 600], begin: allFailBy(() => ({ answer: 'never' })) },
  { name: 'portal', weight: 1, seconds: [30, 300], begin: allFailBy(() => ({ answer: 'page' })) },
  { name: 'no network', weight: 4, seconds: [5, 900], isNoticed: true, begin: allFailBy(() => ({ answer: 'drop' })) },
];
