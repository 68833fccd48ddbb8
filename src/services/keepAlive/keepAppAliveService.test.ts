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

test('a start that failed is silent, and the next one tries again', async () => {
  keepAlive.isBroken = true;
  await keepAppAliveService.start();
  keepAlive.isBroken = false;
  await keepAppAliveService.start();
  expect(keepAlive.isRunning).toBe(true);
});
