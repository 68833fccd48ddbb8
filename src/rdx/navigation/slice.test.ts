import { cleanupStoreAction } from '@/rdx/system/slice';
import { navigationReducer, openRightDrawerAction } from './slice';

it('closes the notifications at a logout', () => {
  const opened = navigationReducer(undefined, openRightDrawerAction());
  expect(opened.isRightDrawerOpen).toBe(true);
  expect(navigationReducer(opened, cleanupStoreAction()).isRightDrawerOpen).toBe(false);
});
