/*
 * Checks where the service name goes: into the path on local hosts and the page's own origin,
 * otherwise in front of the host name.
 */
import { getOperationUrl } from './getOperationUrl';

/**
 * In the last case `URL` drops port 80 as the default for http, so both origins are equal.
 */
const PATH = '/deliveryProvider/acceptOrder2';

test.each([
  ['http://127.0.0.1:4010', null, `http://127.0.0.1:4010/__virtual/deliveryprovider${PATH}`],
  ['http://localhost:4010/', null, `http://localhost:4010/__virtual/deliveryprovider${PATH}`],
  ['https://api.example.org/v1', null, `https://deliveryprovider.api.example.org/v1${PATH}`],
  ['https://api.example.org:8443', 'https://app.example.org', `https://deliveryprovider.api.example.org:8443${PATH}`],
  ['http://kitchen.local:80', 'http://kitchen.local', `http://kitchen.local/__virtual/deliveryprovider${PATH}`],
])('on %s, with a page from %s, an operation is at %s', (baseUrl, pageOrigin, expected) => {
  expect(getOperationUrl(baseUrl, PATH, pageOrigin).href).toBe(expected);
});
