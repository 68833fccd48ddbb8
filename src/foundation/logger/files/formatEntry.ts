import type { LogEntry } from '../core/LogEntry';
import { truncate } from '../truncate';
import { toJsonText } from './toJsonText';

/** Message, tag and data of an entry on one line, whatever the message holds. */
export const formatEntry = ({ message, tag, data }: LogEntry) => {
  const parts = [message.replace(/\r?\n/g, '\\n'), tag && `#${tag}`, data !== undefined && toJsonText(data)];
  return truncate(parts.filter(Boolean).join(' '));
};
