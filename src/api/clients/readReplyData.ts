import type { Endpoint } from '@/api/contract/endpoint';
import { findProblems, mend, type RecordSchema, type Schema, unusable } from '@/api/contract/schema';
import { logger } from '@/foundation/logger';
import { HttpResponseError } from '../http/errors/transportErrors';

/** Names what was left out or replaced; the values may be a customer's. */
const logFaults = (path: string, reply: Schema, given: unknown) => {
  const faults = findProblems(reply, given).map(({ message }) => message);
  logger.info('A reply was mended.', { path, faults }, 'xhrRes');
};

/**
 * The data of a successful reply, as its type says: the one place where replies are mended. None at all reads as an empty
 * record. An order with one odd member must still reach the kitchen; but no success may go without its token, say, so
 * that data without what the schema calls vital is refused.
 */
export const readReplyData = <Reply>({ path, reply }: Endpoint<RecordSchema, Schema<Reply>>, data: unknown): Reply => {
  const given = data ?? {};
  const mended = mend(reply, given);
  if (mended !== given) logFaults(path, reply, given);
  if (mended === unusable) throw new HttpResponseError(`The reply to ${path} lacks what was asked for`);
  return mended;
};
