import type { Endpoint } from '@/api/contract/endpoint';
import { mend, type RecordSchema, type Schema, unusable } from '@/api/contract/schema';
import { HttpResponseError } from '../http/errors/transportErrors';

/**
 * The data of a successful reply, as its type says: the one place where replies are mended. None at all reads as an empty
 * record. An order with one odd member must still reach the kitchen; but no success may go without its token, say, so
 * that data without what the schema calls vital is refused.
 */
export const readReplyData = <Reply>({ path, reply }: Endpoint<RecordSchema, Schema<Reply>>, data: unknown): Reply => {
  const mended = mend(reply, data ?? {});
  if (mended === unusable) throw new HttpResponseError(`The reply to ${path} lacks what was asked for`);
  return mended;
};
