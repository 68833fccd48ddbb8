import { invalid, optional, record, repair, text } from '../../src/api/contract/schema';
import { jsonOf } from '../http/fieldsOf';
import type { Backend } from './Backend';
import type { ReportFile } from './Reports';

const LINE_END = 10;

const feedbackEvent = record({
  contexts: record({ feedback: record({ name: optional(text), message: optional(text) }) }),
});
const itemHeader = record({ type: text, filename: optional(text), content_type: optional(text) });

const lengthOf = (header: unknown) => {
  const { length } = Object(header);
  return Number.isSafeInteger(length) ? Number(length) : undefined;
};

/** Each item of an envelope is a line with a JSON header, then content of the header's `length`, or of one line without it. */
const readItems = (envelope: Buffer) => {
  const items: { header: unknown; content: Buffer }[] = [];
  const findLineEnd = (start: number) => {
    const end = envelope.indexOf(LINE_END, start);
    return end < 0 ? envelope.length : end;
  };
  for (let start = findLineEnd(0) + 1; start < envelope.length; ) {
    const headerEnd = findLineEnd(start);
    const header = jsonOf(envelope.subarray(start, headerEnd));
    const length = lengthOf(header);
    const end = length === undefined ? findLineEnd(headerEnd + 1) : headerEnd + 1 + length;
    items.push({ header, content: envelope.subarray(headerEnd + 1, end) });
    start = end + 1;
  }
  return items;
};

/** Accepts all envelopes of the SDK, and stores only user feedback with its attachments. */
export const sentry: Backend = ({ path, body }, { reports }) => {
  if (!/^\/api\/\d+\/envelope\/$/.test(path)) return { status: 404, reply: {} };
  const files: ReportFile[] = [];
  let feedback: { name?: string; message?: string } | undefined;
  for (const { header, content } of readItems(body)) {
    const item = repair(itemHeader, header);
    if (item === invalid) continue;
    if (item.type === 'attachment') {
      files.push({ name: item.filename ?? 'file', type: item.content_type ?? '', content });
    } else if (item.type === 'feedback') {
      const event = repair(feedbackEvent, jsonOf(content));
      if (event !== invalid) ({ feedback } = event.contexts);
    }
  }
  if (feedback)
    reports.add({ backend: 'sentry', reported_by: feedback.name, description: feedback.message ?? '', files });
  return { status: 200, reply: {} };
};
