/*
 * Checks two ways in which records reach a log: through the structured logger into fake files, and
 * through the store middleware into a mock function.
 */
import { files } from '@/platform/files/index.fake';
import { createFileLoggerStoreMiddleware } from './createFileLoggerStoreMiddleware';
import { FileLoggerSingleton } from './files/FileLoggerSingleton';
import { StructuredLogger } from './StructuredLogger';

test('writes records only to the log files, truncated and without secrets', async () => {
  // This formatter leaves out the time, so that whole lines can be compared.
  await FileLoggerSingleton.getInstance().configure({ formatter: (level, text) => `${level} ${text}` });
  const structured = new StructuredLogger();
  structured.xhrReq({ pin: 12 });
  structured.unhandled([['x'.repeat(6000)], 'left out']);
  const lines = (await FileLoggerSingleton.getInstance().readCurrentLogAsString()).split('\n');
  // Each line ends with a line break, so splitting gives a last empty element. The long string
  // stays whole, and the element after it is cut.
  expect(lines).toEqual([
    'info {"tag":"xhrReq","data":{"pin":"<retracted>"}}',
    `error {"tag":"unhandled","data":[["${'x'.repeat(6000)}"]]}<truncated>`,
    '',
  ]);
  files.reset();
});

test('the middleware logs each action, hides the payloads of the chosen types, and passes all actions on', () => {
  const log = jest.fn();
  const next = jest.fn((action) => action);
  const dispatch = createFileLoggerStoreMiddleware(
    log,
    (type) => type === 'secret',
  )({ dispatch: jest.fn(), getState: jest.fn() })(next);
  // The payload 0 is falsy but still gets hidden; only an undefined one is left as it is.
  const actions = [{ type: 'open', payload: 1 }, { type: 'secret', payload: 0 }, { type: 'secret' }];
  expect(actions.map(dispatch)).toEqual(actions);
  expect(log.mock.calls).toEqual([
    [{ type: 'open', payload: 1 }],
    [{ type: 'secret', payload: '<retracted>' }],
    [{ type: 'secret', payload: undefined }],
  ]);
});
