import { spawnSync } from 'node:child_process';

test('a short simulated day has no findings', () => {
  const env = { ...process.env, SEED: '1', DAYS: '1', HOURS: '1.6' };
  const { status, stdout, stderr } = spawnSync(process.execPath, ['scripts/soak.mjs'], { env, encoding: 'utf8' });
  if (status !== 0) throw new Error(stdout + stderr);
  expect(stdout).toMatch(/^together +[1-9]/m);
}, 180_000);
