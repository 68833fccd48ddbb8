import { allReducers, type RootState } from '@/rdx/allReducers';
import { readSavedState } from './readSavedState';

const session = {
  credentials: { authRequestState: 'success', refreshToken: 'r', accessToken: 'a' },
  generic: { userActivityTimestamp: 1, userId: 42, sessionId: 's', activeSessionType: 'credentials' },
};
const kitchen = { name: 'Kitchen', identifier: 'TCP:1' };

/** As the last run wrote it, with its version beside the slices. */
const save = (slices: object) =>
  JSON.stringify(Object.fromEntries(Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)])));

const initial = (slice: keyof RootState) => allReducers[slice](undefined, { type: '' });

test('a state that is sound comes back as it was, whatever its version', () => {
  const system = { ...allReducers.system(undefined, { type: '' }), shouldSkipProviderCacheAfterRestart: true };
  const slices = { session, system, settings: { enableMapSearchByAddress: true } };
  expect(readSavedState(save({ ...slices, _persist: { version: 1 }, order: {} }))).toEqual({
    state: slices,
    lost: [],
    version: 1,
  });
});

test.each<[string, keyof RootState, unknown, object, string[]]>([
  [
    'printers',
    'printer',
    { discoveredPrinters: 7, activePrinter: kitchen },
    { activePrinter: kitchen },
    ['discoveredPrinters'],
  ],
  [
    'the printer in use',
    'printer',
    { activePrinter: { name: null }, automaticPrinting: true },
    { automaticPrinting: true },
    ['activePrinter'],
  ],
  ['a time', 'system', { lastUserActivity: 'now', isClosingApp: true }, { isClosingApp: true }, ['lastUserActivity']],
  [
    'a version',
    'appVersion',
    { installedAppVersion: null, otaUpdateVersion: 'v1' },
    { otaUpdateVersion: 'v1' },
    ['installedAppVersion'],
  ],
  ['the queue of events', 'analytics', { queueSize: 1, enqueuedEvents: [null] }, { queueSize: 1 }, ['enqueuedEvents']],
  ['a switch', 'settings', { enableMapSearchByAddress: 'yes' }, {}, ['enableMapSearchByAddress']],
  ['a whole slice', 'settings', 'yes', {}, ['enableMapSearchByAddress']],
])('damage to %s costs that alone', (_, slice, saved, sound, lost) => {
  const { state, lost: found } = readSavedState(save({ [slice]: saved, session }));
  expect(state).toEqual({ [slice]: { ...initial(slice), ...sound }, session });
  expect(found).toEqual(lost.map((name) => `${slice}.${name}`));
});

test.each([
  ['no session type, as long as the token is there', { ...session, generic: { userActivityTimestamp: 1 } }, 'r', 0],
  ['a session type of no kind', { ...session, generic: { ...session.generic, activeSessionType: 1 } }, 'r', 1],
  ["providers' ids of no kind", { ...session, generic: { ...session.generic, providerIds: [0] } }, 'r', 1],
  ['a token of a wrong kind', { ...session, credentials: { refreshToken: 7, accessToken: 'a' } }, undefined, 1],
])('a saved session with %s', (_, saved, refreshToken, damages) => {
  const { state, lost } = readSavedState(save({ session: saved }));
  expect(state.session?.credentials.refreshToken).toBe(refreshToken);
  expect(state.session?.generic.activeSessionType).toBe('credentials');
  expect(lost).toHaveLength(damages);
});

test('the login screen complains of no sign-in that failed in the last run', () => {
  const error = { name: 'HttpStatusError', message: '502' };
  const credentials = { authRequestState: 'failure', authError: error, abortAuthError: error };
  const { state, lost } = readSavedState(save({ session: { ...session, credentials } }));
  expect([state.session?.credentials, lost]).toEqual([{ authRequestState: 'failure' }, []]);
});

test('a text that was cut off costs the slices it no longer holds', () => {
  const text = JSON.stringify({ session: JSON.stringify(session), settings: '{"enableMapSearch' });
  expect(readSavedState(text)).toMatchObject({ state: { session }, lost: ['settings.enableMapSearchByAddress'] });
  const { state, lost } = readSavedState(text.slice(0, -3));
  expect(state.session?.credentials).toEqual({ authRequestState: 'unset' });
  expect(lost).toContain('session.authRequestState');
});
