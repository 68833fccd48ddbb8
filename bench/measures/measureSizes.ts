/*
 * Compares the sizes of the app with those of a baseline build. The first figure comes from
 * loading each web build in a browser, served by a sandbox; the others only read the build
 * folders. Sizes stay in bytes until they are divided for a figure.
 */
import { readFileSync, statSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { startSandbox } from '../../sandbox/startSandbox';
import { listFiles } from '../../scripts/lib/webBuild.mjs';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { openPage } from '../page/openPage';

/**
 * Decimal units, so an aim of 600 KB means 600,000 bytes.
 */
const KB = 1000;
const MB = KB * KB;

const sum = (sizes: readonly number[]) => sizes.reduce((total, size) => total + size, 0);

/** The bytes that are loaded until the first text field is shown. Sounds don't count, because nothing waits for them. */
const getFirstScreen = async ({ browser }: Bench, webRoot: string) => {
  const sandbox = await startSandbox({ webRoot });
  const page = await openPage(browser);
  await page.goto(sandbox.url);
  await page.locator('input').first().waitFor();
  // The entry for the HTML document counts too, because navigation timing extends resource timing.
  // `encodedBodySize` is the size before decompression.
  const sizes = await page.evaluate(() =>
    performance
      .getEntries()
      .filter((entry) => entry instanceof PerformanceResourceTiming && !entry.name.endsWith('.wav'))
      .map((entry) => (entry as PerformanceResourceTiming).encodedBodySize),
  );
  // Closes only this load's context, because the next load uses the same browser.
  await page.context().close();
  await sandbox.close();
  return sum(sizes);
};

const getZippedSize = (path: string) => {
  const plain = readFileSync(path);
  // Gzip adds a header, so tiny or already compressed files can grow; those count with their plain
  // size.
  return Math.min(plain.length, gzipSync(plain).length);
};

const getFullSize = (folder: string) => sum(listFiles(folder).map(getZippedSize));

/**
 * Counts the bytecode uncompressed, unlike the web figures. Without `.hbc` files the sum is 0.
 */
const getBytecode = (folder: string) =>
  sum(
    listFiles(folder)
      .filter((file: string) => file.endsWith('.hbc'))
      .map((file: string) => statSync(file).size),
  );

export const measureSizes = async (bench: Bench): Promise<Figure[]> => {
  const { app, baseline } = bench;
  const baselineIs = 'almost empty app';
  return [
    {
      name: 'first screen loads, gzipped',
      unit: 'KB',
      app: (await getFirstScreen(bench, app.web)) / KB,
      baseline: (await getFirstScreen(bench, baseline.web)) / KB,
      baselineIs,
      aim: { of: 'app', most: 600 },
    },
    {
      name: 'whole web build, gzipped, with its sounds',
      unit: 'KB',
      app: getFullSize(app.web) / KB,
      baseline: getFullSize(baseline.web) / KB,
      baselineIs,
      aim: { of: 'app', most: 1900 },
    },
    {
      name: 'Android bytecode',
      unit: 'MB',
      app: getBytecode(app.android) / MB,
      baseline: getBytecode(baseline.android) / MB,
      baselineIs,
      aim: { of: 'app', most: 10 },
    },
  ];
};
