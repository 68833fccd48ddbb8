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

const MAX_FAULTS = 100;

/** How an operation fails. Members can be combined, such as a delay with an error code. */
export const faultFields = {
  /** The operation's name, or `*` for all of them. */
  operation: oneOf('*', ...operationNames),
  /** For how many requests. When left out, for all until the fault is cleared. */
  times: optional(intFrom(1)),
  /** Delays the response. */
  delay_ms: optional(intFrom(0)),
  /** Replaces the response by an envelope with this code. */
  code: optional(int),
  message: optional(text),
  error_data: optional(anyObject),
  /** The reply data of that envelope, with code 0. */
  data: optional(anyObject),
  /** Without a code: replaces the response by plain text with this HTTP status, as a gateway sends it. */
  http_status: optional(intFrom(200)),
  /**
   * Replaces the response by invalid JSON, by the page of a captive portal, by none at all (the client runs into its
   * timeout), or drops the connection.
   */
  answer: optional(oneOf('garbage', 'page', 'never', 'drop')),
  /** The operation still takes effect; only its response is replaced. */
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
    this.planned = [...this.planned, planned].slice(-MAX_FAULTS);
  }

  clear() {
    this.planned = [];
  }

  /** The fault for this request, if any. Counts down its `times`. */
  take(operation: string): Fault | undefined {
    const hit = this.planned.find((one) => one.operation === operation || one.operation === '*');
    if (hit?.times === undefined) return hit;
    const rest = hit.times > 1 ? [{ ...hit, times: hit.times - 1 }] : [];
    this.planned = this.planned.flatMap((one) => (one === hit ? rest : [one]));
    return hit;
  }
}
