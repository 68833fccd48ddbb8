/** The kinds of faults, as the result names them. */
export const kinds = {
  silence: 'orders that never rang',
  late: 'orders that rang late',
  command: 'commands without an outcome',
  again: 'commands offered again after they succeeded',
  started: 'starts of scheduled orders forgotten',
  receipt: 'receipts neither printed nor reported as failed',
  double: 'receipts printed twice',
  paper: 'receipts with wrong content',
  order: 'orders shown wrongly',
  growth: 'leaks of memory, timers or listeners',
  menu: 'menu changes lost or sent twice',
  history: 'past orders shown wrongly',
  support: 'interruptions of the polls for support',
  language: 'languages not applied',
  notification: 'notifications shown twice',
  suggestion: 'suggestions not shown, or answered twice',
  airAlert: 'air alerts not shown',
  event: 'events missing or reported twice',
} as const;

export type FindingKind = keyof typeof kinds;

export type Counts = Record<FindingKind, number>;
const countNone = () => Object.fromEntries(Object.keys(kinds).map((kind) => [kind, 0])) as Counts;

const MAX_LINES = 4000;
const SHOWN_LINES = 40;
const MAX_REPORTS_PER_KIND = 3;

/** Lines that a report contains besides those about its order: troubles and restarts, and for missing rings also sounds. */
const contextLines = { rings: /§|(SHOW|HIDE)_ORDER_ALERT|_SOUND|@airAlert|major_outage/, others: /§/ };

/** True for all but the first of several failed requests in a row. */
const isRepeated = (line: string, index: number, lines: string[]) =>
  [line, lines[index - 1]].every((one) => one?.includes('GET_ORDER_DETAILS_FAILURE'));

/** Counts the faults, and reports the first ones of each kind with the events that led to them. */
export class Findings {
  readonly counts = countNone();
  /** How often something happened that could have gone wrong. */
  readonly cases = countNone();
  readonly reports: string[] = [];
  private log: string[] = [];

  constructor(private readonly readTime: () => number) {}

  /** Logs an event, for the reports of later faults. */
  note(line: string) {
    this.log.push(`${new Date(this.readTime()).toISOString().slice(0, 23)} ${line}`);
    if (this.log.length > 2 * MAX_LINES) this.log = this.log.slice(-MAX_LINES);
  }

  /** With an order's number, the report contains what happened to the order recently. */
  add(kind: FindingKind, what: string, orderNumber?: number) {
    this.counts[kind] += 1;
    if (this.counts[kind] > MAX_REPORTS_PER_KIND) return;
    const at = new Date(this.readTime()).toISOString();
    const lines = orderNumber ? this.findLines(kind, String(orderNumber)) : [];
    this.reports.push([`${at} ${kinds[kind]}: ${what}`, ...lines].join('\n    '));
  }

  private findLines(kind: FindingKind, orderNumber: string) {
    const context = kind === 'silence' || kind === 'late' ? contextLines.rings : contextLines.others;
    const found = this.log.filter((line) => context.test(line) || line.includes(orderNumber));
    return found.filter((...line) => !isRepeated(...line)).slice(-SHOWN_LINES);
  }
}
