import { config } from '@/config';
import { logger } from '@/foundation/logger';
import { readSupportLink } from './supportLink';

beforeEach(() => {
  jest.spyOn(logger, 'error').mockImplementation();
  config.hostsTrustedWithAccessToken = ['support.tarv.example', '127.0.0.1:8080'];
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ['https://support.tarv.example/case', true],
  ['http://support.tarv.example/case', false],
  ['https://support.tarv.example.evil.example/', false],
  ['https://support.tarv.example@evil.example/', false],
  ['https://support.tarv.example:444/', false],
  ['https://evil.example/?https://support.tarv.example/', false],
  ['http://127.0.0.1:8080/support', true],
])('%s gets the access token: %p', (url, include_auth_header) => {
  const web_deeplink = { url, include_auth_header: true };
  expect(readSupportLink({ web_deeplink })?.launchParams).toEqual({ url, include_auth_header });
});

test.each([
  ['', { providerId: undefined, caseId: undefined }],
  ['?user_handle=provider-12&support_case_id=a%20b+c', { providerId: 12, caseId: 'a b c' }],
  ['?user_handle=provider-12x&support_case_id=', { providerId: 12, caseId: undefined }],
  ['?user_handle=provider-x', { providerId: undefined, caseId: undefined }],
  ['?user_handle=12', { providerId: undefined, caseId: undefined }],
])('the query "%s" is read as %p', (query, expected) => {
  const web_deeplink = JSON.stringify({ url: `https://support.tarv.example/${query}`, include_auth_header: false });
  expect(readSupportLink({ web_deeplink })).toMatchObject(expected);
});

test.each([[undefined], ['{"url":'], [null], [{ url: 7 }], [{ url: 'no address' }], [{ url: 'javascript:alert(1)' }]])(
  '%p is not a support link',
  (web_deeplink) => expect(readSupportLink({ web_deeplink })).toBeUndefined(),
);
