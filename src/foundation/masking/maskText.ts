import { RETRACTED_MARKER } from './markers';
import { SECRET_NAMES } from './secretNames';

const names = SECRET_NAMES.map((name) => name.replaceAll('_', '_?')).join('|');

// JSON inside a JSON string has escaped quotes. 15 backslashes are enough for four levels of nesting.
const quote = String.raw`\\{0,15}"`;

// A member of a JSON text, which may be cut off.
const jsonMember = new RegExp(
  String.raw`(${quote}(?:[\w.]+\.)?(?:${names})${quote}\s*:\s*)(?:(${quote})[\s\S]*?(?:(?<!\\)\2|$)|(?!null)[^\s"\\,{}[\]]+)`,
  'gi',
);
const queryMember = new RegExp(String.raw`((?:^|[?&])(?:${names})=)[^&#\s"\\]+`, 'gi');
const bearerToken = /\b(Bearer\s+)[\w.~+/=-]+/gi;

const hint = /pass|pin|token|auth|header|bearer/i;

/** Values that are masked whatever their name is. `hideValue` adds them. */
export const secretValues = new Set<string>();

/** Masks the secrets in a text: in JSON, in the query of a URL, and in an Authorization header. */
export const maskText = (original: string) => {
  let text = original;
  for (const value of secretValues) text = text.replaceAll(value, RETRACTED_MARKER);
  if (!hint.test(text)) return text;
  return text
    .replace(jsonMember, (_, name: string, mark = '') => `${name}${mark}${RETRACTED_MARKER}${mark}`)
    .replace(queryMember, `$1${RETRACTED_MARKER}`)
    .replace(bearerToken, `$1${RETRACTED_MARKER}`);
};
