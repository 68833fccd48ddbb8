import type { Endpoint } from '../../src/api/contract/endpoint';
import type { Request } from './Request';

const utf8 = new TextDecoder('utf-8', { fatal: true });

/** Undefined for invalid JSON. A missing body counts as an empty object. */
export const jsonOf = (body: Buffer): unknown => {
  if (body.length === 0) return {};
  try {
    return JSON.parse(utf8.decode(body));
  } catch {
    return undefined;
  }
};

/** The request's fields, not validated yet: from the query of a GET, from the body of a POST. */
export const fieldsOf = ({ method, request }: Endpoint, { query, body }: Request): unknown => {
  if (method === 'POST') return jsonOf(body);
  const fields = Object.entries(request.fields).flatMap(([name, { fromText }]) => {
    const text = query.get(name);
    return text === null ? [] : [[name, fromText ? fromText(text) : text]];
  });
  return Object.fromEntries(fields);
};
