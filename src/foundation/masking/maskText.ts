import { RETRACTED_MARKER } from './markers';
import { SECRET_NAMES } from './secretNames';

const names = SECRET_NAMES.map((name) => name.replaceAll('_', '_?')).join('|');

// A member of a JSON text, which may itself stand in a JSON text and then has escaped quotes. The text may be cut off.
const jsonMember = new RegExp(
  String.raw`(\\*"(?:[\w.]+\.)?(?:${names})\\*"\s*:\s*)(?:(\\*")[\s\S]*?(?:(?<!\\)\2|$)|(?!null)[^\s"\\,{}[\]]+)`,
  'gi',
);
const queryMember = new RegExp(String.raw`((?:^|[?&])(?:${names})=)[^&#\s"\\]+`, 'gi');
const bearerToken = /\b(Bearer\s+)[\w.~+/=-]+/gi;

const hint = /pass|pin|token|auth|header|bearer/i;

/** Masks what a text says of secrets: as JSON, as the query of an address, or as an Authorization header. */
export const maskText = (text: string) => {
  if (!hint.test(text)) return text;
  return text
    .replace(jsonMember, (_, name: string, quote = '') => `${name}${quote}${RETRACTED_MARKER}${quote}`)
    .replace(queryMember, `$1${RETRACTED_MARKER}`)
    .replace(bearerToken, `$1${RETRACTED_MARKER}`);
};
