import type { Request } from '../http/Request';
import type { ReportFile } from './Reports';

const HEAD_END = '\r\n\r\n';

/** The parts between the boundaries, without the line breaks around these. */
const splitParts = (body: Buffer, boundary: string) => {
  const mark = `--${boundary}`;
  const parts: Buffer[] = [];
  let start = body.indexOf(mark);
  for (let end = body.indexOf(mark, start + 1); start >= 0 && end >= 0; end = body.indexOf(mark, start + 1)) {
    parts.push(body.subarray(start + mark.length + 2, end - 2));
    start = end;
  }
  return parts;
};

const readPart = (part: Buffer) => {
  const headEnd = part.indexOf(HEAD_END);
  const head = part.subarray(0, headEnd).toString();
  return {
    name: /\bname="([^"]*)"/i.exec(head)?.[1] ?? '',
    filename: /\bfilename="([^"]*)"/i.exec(head)?.[1],
    type: /^content-type:\s*(.*)$/im.exec(head)?.[1]?.trim() ?? '',
    content: part.subarray(headEnd + HEAD_END.length),
  };
};

/** Parses a multipart form; undefined when the request has none. Line breaks in fields come as CRLF. */
export const readForm = ({ headers, body }: Request) => {
  const boundary = /^multipart\/form-data;.*\bboundary="?([^";]+)/i.exec(headers['content-type'] ?? '')?.[1];
  if (!boundary) return undefined;
  const fields: Record<string, string> = {};
  const files: ReportFile[] = [];
  for (const { name, filename, type, content } of splitParts(body, boundary).map(readPart)) {
    if (filename === undefined) fields[name] = content.toString().replaceAll('\r\n', '\n');
    else files.push({ name: filename, type, content });
  }
  return { fields, files };
};
