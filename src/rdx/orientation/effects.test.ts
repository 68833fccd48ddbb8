import { device } from '@/platform/device/index.fake';
import { keyValueStore } from '@/platform/keyValueStore/index.fake';
import { orientation } from '@/platform/orientation/index.fake';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { startStore } from '@/rdx/testing/startStore';
import { orientationEpics } from './effects';
import { selectAppContentOrientation } from './slice';

const settle = () => new Promise(setImmediate);

test.each([
  ['phone', null, 'landscape', undefined, 'portrait'],
  ['phone', 'landscape', 'portrait', 'landscape', 'landscape'],
  ['phone', 'sideways', 'portrait', undefined, 'portrait'],
  ['tablet', 'portrait', 'landscape', 'portrait', 'landscape'],
  ['tablet', null, 'portrait', undefined, 'portrait'],
] as const)('a %s that kept %s and is held in %s starts in %s, then shows %s', async (...row) => {
  const [type, stored, held, atStart, warm] = row;
  device.type = type;
  orientation.turnTo(held);
  orientation.isLocked = type === 'tablet';
  keyValueStore.items = new Map(stored === null ? [] : [['orientation', stored]]);

  const { dispatch, getState } = startStore(orientationEpics);
  await settle();
  expect(selectAppContentOrientation(getState())).toBe(atStart);

  dispatch(warmUpProviderAppAsyncAction.success({ isAppInstalledFromPlayMarket: false }));
  // The first screens render right after this, and must not be laid out twice on a tablet.
  if (type === 'tablet') expect(selectAppContentOrientation(getState())).toBe(warm);
  await settle();
  expect(selectAppContentOrientation(getState())).toBe(warm);
  expect(keyValueStore.items.get('orientation')).toBe(warm);
  expect(orientation.isLocked).toBe(type === 'phone');
});
