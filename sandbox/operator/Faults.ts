import {
  anyObject,
  bool,
  type Infer,
  int,
  intFrom,
  oneOf,
  optional,
  record,
  text,
} from '../../src/api/contract/schema';
import { operationNames } from './operationNames';

const MOST_FAULTS = 100;

/** How an operation is to go wrong. Members may be combined: a late answer with an error code, for example. */
export const faultFields = {
  /** The operation's name, or `*` for all of them. */
  operation: oneOf('*', ...operationNames),
  /** How many requests it hits; all of them, until it is cleared, when left out. */
  times: optional(intFrom(1)),
  /** The answer leaves this much later. */
  delay_ms: optional(intFrom(0)),
  /** Instead of the right answer: an envelope with this code. */
  code: optional(int),
  message: optional(text),
  error_data: optional(anyObject),
  /** With code 0: this reply data. */
  data: optional(anyObject),
  /** Instead of the right answer: a gateway's plain reply with this HTTP status. */
  http_status: optional(intFrom(200)),
  /**
   * Instead of the right answer: text that is no JSON, a portal's page, no answer at all, or a connection that breaks.
   */
  answer: optional(oneOf('garbage', 'page', 'never', 'drop')),
  /** The operation takes effect all the same; only its answer is lost. */
  is_carried_out: optional(bool),
};

const fault = record(faultFields);
export type Fault = Infer<typeof fault>;

export class Faults {
  private planned: Fault[] = [];

  get all(): readonly Fault[] {
    return this.planned;
  }

  add(planned: Fault) {
    this.planned = [...this.planned, planned].slice(-MOST_FAULTS);
  }

  clear() {
    this.planned = [];
  }

  /** The fault that hits this request, if any; it is used up by that. */
  take(operation: string): Fault | undefined {
    const hit = this.planned.find((one) => one.operation === operation || one.operation === '*');
    if (hit?.times === undefined) return hit;
    const rest = hit.times > 1 ? [{ ...hit, times: hit.times - 1 }] : [];
    this.planned = this.planned.flatMap((one) => (one === hit ? rest : [one]));
    return hit;
  }
}
