import type { Endpoint, ReplyOf } from '@/api/contract/endpoint';
import { fits, type RecordSchema, type Schema } from '@/api/contract/schema';
import { isRecord } from '@/foundation/collections/guards';
import { HttpResponseError } from '../http/errors/transportErrors';

/** Lists and records count by being there, single values by their type. */
const isUsable = (schema: Schema, value: unknown) =>
  (typeof value === 'object' && value !== null) || fits(schema, value, { acceptsNewValues: true });

const isUsableReply = <E extends Endpoint>({ reply }: E, data: unknown): data is ReplyOf<E> => {
  if (!isRecord(data)) return false;
  const { fields = {} } = reply as Partial<RecordSchema>;
  const promised = Object.entries(fields);
  return promised.length === 0 || promised.some(([name, schema]) => isUsable(schema, data[name]));
};

/**
 * The data of a successful reply; none at all reads as an empty record. Data that holds nothing of what was asked for
 * is refused, so that no success goes without its token, say. Smaller faults pass: an order with one odd member must
 * still reach the kitchen.
 */
export const readReplyData = <E extends Endpoint>(endpoint: E, data: unknown): ReplyOf<E> => {
  const given = data ?? {};
  if (isUsableReply(endpoint, given)) return given;
  throw new HttpResponseError(`The reply to ${endpoint.path} holds nothing of what was asked for`);
};
