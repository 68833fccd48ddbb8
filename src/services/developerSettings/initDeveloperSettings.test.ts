import { logoutAndRestartAppAction } from '@/rdx/transientSession/slice';
import { initDeveloperSettings } from './initDeveloperSettings';

test('only changes that are applied restart the app', async () => {
  const dispatch = jest.fn();
  const settings = await initDeveloperSettings({ dispatch });
  expect(settings.getInitializationState()).toBe('success');
  settings.setHost('test');
  expect(dispatch).not.toHaveBeenCalled();
  settings.applyChanges();
  expect(dispatch.mock.calls).toEqual([[logoutAndRestartAppAction()]]);
});
