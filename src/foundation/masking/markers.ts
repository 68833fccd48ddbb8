// Logs and reports contain these markers instead of data that is secret, too long or unreadable.
export const RETRACTED_MARKER = '<retracted>';
export const TRUNCATED_MARKER = '<truncated>';
export const PARSE_FAILED_MARKER = '<parse-failed>';
