import { PARSE_FAILED_MARKER, TRUNCATED_MARKER } from '@/foundation/masking/markers';
import { truncateJSON } from '../truncate';

/** JSON leaves out the name, message and stack of an error. */
const spellOutErrors = (_: string, value: unknown) =>
  value instanceof Error
    ? Object.assign({ name: value.name, message: value.message }, value, { stack: value.stack })
    : value;

/** Converts data to JSON, truncated if it is too long. */
export const toJsonText = (data: unknown) => {
  try {
    const { jsonString, truncated } = truncateJSON(JSON.stringify(data, spellOutErrors));
    return truncated ? jsonString + TRUNCATED_MARKER : jsonString;
  } catch {
    return PARSE_FAILED_MARKER;
  }
};
