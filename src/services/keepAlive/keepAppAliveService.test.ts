import { keepAlive } from '@/platform/keepAlive/index.fake';
import { runAppCleanup } from '@/services/exitApp/appCleanup';
import { keepAppAliveService } from './keepAppAliveService';

const now = () => ({ isRunning: keepAlive.isRunning, runningTasks: keepAlive.runningTasks });

test('a new sign-in right after a logout keeps the app alive', async () => {
  keepAppAliveService.start();
  keepAppAliveService.start();
  keepAppAliveService.stop();
  await keepAppAliveService.start();
  expect(now()).toEqual({ isRunning: true, runningTasks: 1 });

  runAppCleanup();
  await keepAppAliveService.stop();
  expect(now()).toEqual({ isRunning: false, runningTasks: 0 });
});

test('a start that failed is silent, and the next one tries again', async () => {
  keepAlive.isBroken = true;
  await keepAppAliveService.start();
  keepAlive.isBroken = false;
  await keepAppAliveService.start();
  expect(keepAlive.isRunning).toBe(true);
});
