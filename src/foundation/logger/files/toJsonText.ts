import { PARSE_FAILED_MARKER, TRUNCATED_MARKER } from '@/foundation/masking/markers';
import { truncateJSON } from '../truncate';

/** An error's own text says more than its members, which are all that JSON shows. */
const spellOutErrors = (_: string, value: unknown) =>
  value instanceof Error
    ? Object.assign({ name: value.name, message: value.message }, value, { stack: value.stack })
    : value;

/** Data as JSON, cut to a bearable length. */
export const toJsonText = (data: unknown) => {
  try {
    const { jsonString, truncated } = truncateJSON(JSON.stringify(data, spellOutErrors));
    return truncated ? jsonString + TRUNCATED_MARKER : jsonString;
  } catch {
    return PARSE_FAILED_MARKER;
  }
};
