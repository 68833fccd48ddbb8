import { logger } from '@/foundation/logger';
import { keepAlive } from '@/platform/keepAlive/index.fake';
import { keepAppAliveService } from './keepAppAliveService';

test('a new sign-in right after a logout keeps the app alive', async () => {
  keepAppAliveService.start();
  keepAppAliveService.start();
  keepAppAliveService.stop();
  await keepAppAliveService.start();
  expect(keepAlive.isRunning).toBe(true);
  await keepAppAliveService.stop();
  expect(keepAlive.isRunning).toBe(false);
});

test('a failed start is only logged, and the next one tries again', async () => {
  const logged = jest.spyOn(logger, 'error').mockImplementation();
  keepAlive.isBroken = true;
  await keepAppAliveService.start();
  expect(logged).toHaveBeenCalledTimes(1);
  keepAlive.isBroken = false;
  await keepAppAliveService.start();
  expect(keepAlive.isRunning).toBe(true);
});
