import type { Backend } from './Backend';
import { readForm } from './readForm';

const refuse = (error: string) => ({ status: 200, reply: { ok: false, error } });

/** The Slack Web API's method `files.upload`, which shares files in a channel or in the thread of an earlier message. */
export const slack: Backend = (request, { reports, origin }) => {
  if (request.path !== '/api/files.upload') return { status: 404, reply: {} };
  const form = readForm(request);
  if (!form) return refuse('invalid_form_data');
  const { token, channels = '', thread_ts, initial_comment = '', content } = form.fields;
  if (!token) return refuse('not_authed');
  if (!content && form.files.length === 0) return refuse('no_file_data');
  const thread = thread_ts ? reports.find(Number(thread_ts)) : undefined;
  if (thread_ts && !thread) return refuse('thread_not_found');
  if (thread) reports.attach(thread, form.files);
  const { number } = thread ?? reports.add({ backend: 'slack', description: initial_comment, files: form.files });
  const shares = { private: { [channels]: [{ ts: String(number) }] } };
  return { status: 200, reply: { ok: true, file: { permalink: `${origin}/sandbox#report-${number}`, shares } } };
};
