import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium } from 'playwright-core';
import { complain, during, say } from '../scripts/lib/terminal.mjs';
import type { Bench } from './Bench';
import { type Figure, getRatio, isMissed, toTable } from './Figure';
import { measureAlert } from './measures/measureAlert';
import { measureChanges } from './measures/measureChanges';
import { measureHistory } from './measures/measureHistory';
import { measureMemory } from './measures/measureMemory';
import { measureMenu } from './measures/measureMenu';
import { measureSizes } from './measures/measureSizes';
import { measureStart } from './measures/measureStart';

const RESULT = '.cache/bench/result.json';

const measures: [name: string, measure: (bench: Bench) => Promise<Figure[]>][] = [
  ['Loading the page again and again…', measureStart],
  ['Measuring sizes…', measureSizes],
  ['Letting orders ring…', measureAlert],
  ['Changing 20 of 200 orders…', measureChanges],
  ['Searching 2,000 dishes…', measureMenu],
  ['Reading 2,000 past orders…', measureHistory],
  ['Polling 10,000 times…', measureMemory],
];

const measureAll = async () => {
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM_PATH,
    // Lets sounds play before the first touch, as on a tablet.
    args: ['--autoplay-policy=no-user-gesture-required'],
  });
  const bench: Bench = {
    browser,
    app: { web: 'dist/web', android: '.cache/bench/android' },
    baseline: { web: '.cache/bench/emptyWeb', android: '.cache/bench/emptyAndroid' },
  };
  const figures: Figure[] = [];
  // One after another: in parallel, they would slow each other down.
  for (const [name, measure] of measures) figures.push(...(await during(name, () => measure(bench))));
  await browser.close();
  return figures;
};

const save = (figures: readonly Figure[]) => {
  const records = figures.map((figure) => ({ ...figure, ratio: getRatio(figure), isMissed: isMissed(figure) }));
  mkdirSync(dirname(RESULT), { recursive: true });
  writeFileSync(RESULT, `${JSON.stringify({ at: new Date().toISOString(), figures: records }, null, 2)}\n`);
};

const run = async () => {
  const figures = await measureAll();
  save(figures);
  say(`\n${toTable(figures)}\n\nAlso in ${RESULT}`);
  const missed = figures.filter(isMissed);
  for (const { name } of missed) complain(`✖ Misses its aim: ${name}`);
  process.exit(missed.length > 0 ? 1 : 0);
};

run().catch((error) => {
  complain(error);
  process.exit(1);
});
