import { RETRACTED_MARKER } from './markers';
import { SECRET_NAMES } from './secretNames';

const names = SECRET_NAMES.map((name) => name.replaceAll('_', '_?')).join('|');

// A JSON text inside another has escaped quotes; four levels deep is more than anybody sends.
const quote = String.raw`\\{0,15}"`;

// A member of a JSON text, which may be cut off.
const jsonMember = new RegExp(
  String.raw`(${quote}(?:[\w.]+\.)?(?:${names})${quote}\s*:\s*)(?:(${quote})[\s\S]*?(?:(?<!\\)\2|$)|(?!null)[^\s"\\,{}[\]]+)`,
  'gi',
);
const queryMember = new RegExp(String.raw`((?:^|[?&])(?:${names})=)[^&#\s"\\]+`, 'gi');
const bearerToken = /\b(Bearer\s+)[\w.~+/=-]+/gi;

const hint = /pass|pin|token|auth|header|bearer/i;

/** Secrets whatever they are called; `hideValue` adds them. */
export const secretValues = new Set<string>();

/** Masks what a text says of secrets: as JSON, as the query of an address, or as an Authorization header. */
export const maskText = (said: string) => {
  let text = said;
  for (const value of secretValues) text = text.replaceAll(value, RETRACTED_MARKER);
  if (!hint.test(text)) return text;
  return text
    .replace(jsonMember, (_, name: string, mark = '') => `${name}${mark}${RETRACTED_MARKER}${mark}`)
    .replace(queryMember, `$1${RETRACTED_MARKER}`)
    .replace(bearerToken, `$1${RETRACTED_MARKER}`);
};
