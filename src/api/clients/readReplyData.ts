import type { Endpoint } from '@/api/contract/endpoint';
import { findProblems, invalid, type RecordSchema, repair, type Schema } from '@/api/contract/schema';
import { logger } from '@/foundation/logger';
import { HttpResponseError } from '../http/errors/transportErrors';

/** Logs which members were repaired, but not their values, which may be personal data. */
const logFaults = (path: string, reply: Schema, given: unknown) => {
  const faults = findProblems(reply, given).map(({ message }) => message);
  logger.info('A response was repaired.', { path, faults }, 'xhrRes');
};

/**
 * Returns the data of a successful response, repaired so that it matches its type: an order with one faulty member must
 * still reach the kitchen. Rejects data without a required member, such as the token of a sign-in. A response without
 * data counts as an empty record.
 */
export const readReplyData = <Reply>({ path, reply }: Endpoint<RecordSchema, Schema<Reply>>, data: unknown): Reply => {
  const given = data ?? {};
  const repaired = repair(reply, given);
  if (repaired !== given) logFaults(path, reply, given);
  if (repaired === invalid) throw new HttpResponseError(`The reply to ${path} lacks what was asked for`);
  return repaired;
};
