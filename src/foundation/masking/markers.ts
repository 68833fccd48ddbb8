// Written in place of data.
export const RETRACTED_MARKER = '<retracted>';
export const TRUNCATED_MARKER = '<truncated>';
export const PARSE_FAILED_MARKER = '<parse-failed>';
