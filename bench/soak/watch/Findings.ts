/** What must never happen, as the owner of a restaurant would say it. */
export const kinds = {
  silence: 'orders that never rang',
  late: 'orders that rang late',
  command: 'commands without an outcome',
  again: 'commands offered once more',
  started: 'starts of scheduled orders forgotten',
  receipt: 'receipts without a result',
  double: 'receipts printed twice',
  paper: 'receipts that say something wrong',
  order: 'orders shown wrongly',
  growth: 'things that grow',
  menu: 'menu changes lost or sent twice',
  history: 'past orders shown wrongly',
  support: 'stops of the polls for support',
  language: 'languages not applied',
  notification: 'notifications shown twice',
  suggestion: 'suggestions unseen or answered twice',
  airAlert: 'air alerts not raised',
  event: 'events told wrongly',
} as const;

export type FindingKind = keyof typeof kinds;

export type Counts = Record<FindingKind, number>;
const countNone = () => Object.fromEntries(Object.keys(kinds).map((kind) => [kind, 0])) as Counts;

const MAX_LINES = 4000;
const SHOWN_LINES = 40;
/** Of each kind. */
const MAX_REPORTS = 3;

/** What to tell beside the order's own story: troubles and restarts, and for a silence whatever could be heard. */
const surroundings = { rings: /§|(SHOW|HIDE)_ORDER_ALERT|_SOUND|@airAlert|major_outage/, others: /§/ };

/** During a long trouble, one failed request says as much as a hundred. */
const isRepeated = (line: string, index: number, lines: string[]) =>
  [line, lines[index - 1]].every((one) => one?.includes('GET_ORDER_DETAILS_FAILURE'));

/** Counts what is wrong, and keeps what led to the first findings of each kind. */
export class Findings {
  readonly counts = countNone();
  /** How often something happened that could have gone wrong. */
  readonly cases = countNone();
  readonly reports: string[] = [];
  private diary: string[] = [];

  constructor(private readonly readTime: () => number) {}

  /** Something to remember in case that it goes wrong soon. */
  note(line: string) {
    this.diary.push(`${new Date(this.readTime()).toISOString().slice(0, 23)} ${line}`);
    if (this.diary.length > 2 * MAX_LINES) this.diary = this.diary.slice(-MAX_LINES);
  }

  /** With an order's number, the report tells what happened to it lately. */
  add(kind: FindingKind, what: string, orderNumber?: number) {
    this.counts[kind] += 1;
    if (this.counts[kind] > MAX_REPORTS) return;
    const at = new Date(this.readTime()).toISOString();
    const story = orderNumber ? this.tell(kind, String(orderNumber)) : [];
    this.reports.push([`${at} ${kinds[kind]}: ${what}`, ...story].join('\n    '));
  }

  private tell(kind: FindingKind, orderNumber: string) {
    const around = kind === 'silence' || kind === 'late' ? surroundings.rings : surroundings.others;
    const about = this.diary.filter((line) => around.test(line) || line.includes(orderNumber));
    return about.filter((...line) => !isRepeated(...line)).slice(-SHOWN_LINES);
  }
}
