import type { FieldProblem } from '../../src/api/contract/schema';
import { masked } from './masked';
import type { OperationName } from './operationNames';

const MAX_ENTRIES = 500;

export interface LogEntry {
  number: number;
  /** Unix milliseconds. */
  at: number;
  /** Missing when the path belongs to no operation. */
  operation?: string;
  method: string;
  path: string;
  username?: string;
  /** The operation's fields, with secrets masked. */
  request: unknown;
  http_status?: number;
  /** The platform's result, even when a fault replaced it in the response. */
  code?: number;
  message?: string;
  validation_errors?: FieldProblem[];
  /** The fault that the operator applied, as JSON. */
  fault?: string;
}

/** The last requests, for the operator and for tests. */
export class RequestLog {
  private entries: LogEntry[] = [];
  private lastNumber = 0;

  add(entry: Omit<LogEntry, 'number'>) {
    this.entries.push({ ...entry, request: masked(entry.request), number: ++this.lastNumber });
    if (this.entries.length > 2 * MAX_ENTRIES) this.entries = this.entries.slice(-MAX_ENTRIES);
  }

  /** Oldest first. */
  read({ operation, after = 0 }: { operation?: OperationName; after?: number }) {
    return this.entries
      .slice(-MAX_ENTRIES)
      .filter((entry) => entry.number > after && (operation === undefined || entry.operation === operation));
  }
}
