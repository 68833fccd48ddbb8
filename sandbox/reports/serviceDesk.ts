import { fits, list, record, text } from '../../src/api/contract/schema';
import { jsonOf } from '../http/fieldsOf';
import type { Backend } from './Backend';
import { readForm } from './readForm';

const customerRequest = record({
  serviceDeskId: text,
  requestTypeId: text,
  requestFieldValues: record({ summary: text, description: text }),
});
const attachment = record({ temporaryAttachmentIds: list(text) });

const refuse = (status: number, errorMessage: string) => ({ status, reply: { errorMessage } });

/** The calls of Jira Service Management that create a request, upload temporary files and attach these to the request. */
export const serviceDesk: Backend = (request, { reports, origin }) => {
  const { path, headers, body } = request;
  if (!headers.authorization) return refuse(401, 'Who is there?');
  if (headers['x-atlassian-token'] !== 'no-check') return refuse(403, 'XSRF check failed');
  if (path === '/request') {
    const wanted = jsonOf(body);
    if (!fits(customerRequest, wanted)) return refuse(400, 'The request lacks something');
    const { summary, description } = wanted.requestFieldValues;
    const { number } = reports.add({ backend: 'service_desk', description: `${summary}\n\n${description}`, files: [] });
    return {
      status: 201,
      reply: { issueId: String(number), _links: { agent: `${origin}/sandbox#report-${number}` } },
    };
  }
  if (headers['x-experimentalapi'] !== 'opt-in') return refuse(412, 'This API is experimental');
  if (/^\/servicedesk\/\w+\/attachTemporaryFile$/.test(path)) {
    const form = readForm(request);
    if (!form?.files.length) return refuse(400, 'There is no file');
    const temporaryAttachments = form.files.map((file) => ({ temporaryAttachmentId: reports.addUpload(file) }));
    return { status: 201, reply: { temporaryAttachments } };
  }
  const report = reports.find(Number(/^\/request\/(\d+)\/attachment$/.exec(path)?.[1]));
  const wanted = jsonOf(body);
  if (!report || !fits(attachment, wanted)) return refuse(404, 'There is no such request');
  const files = wanted.temporaryAttachmentIds.flatMap((id) => reports.takeUpload(id) ?? []);
  reports.attach(report, files);
  return { status: 201, reply: {} };
};
