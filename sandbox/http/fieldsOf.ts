import type { Endpoint } from '../../src/api/contract/endpoint';
import type { Request } from './Request';

const utf8 = new TextDecoder('utf-8', { fatal: true });

/** The body's value; undefined when it is no JSON. A missing body counts as an empty object. */
export const jsonOf = (body: Buffer): unknown => {
  if (body.length === 0) return {};
  try {
    return JSON.parse(utf8.decode(body));
  } catch {
    return undefined;
  }
};

/** What the request says, still unchecked: a GET carries its fields in the query, a POST in its body. */
export const fieldsOf = ({ method, request }: Endpoint, { query, body }: Request): unknown => {
  if (method === 'POST') return jsonOf(body);
  const fields = Object.entries(request.fields).flatMap(([name, { fromText }]) => {
    const text = query.get(name);
    return text === null ? [] : [[name, fromText ? fromText(text) : text]];
  });
  return Object.fromEntries(fields);
};
