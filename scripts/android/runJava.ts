import { spawnSync } from 'node:child_process';
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { STUBS } from './stubs';

const FOLDER = '.cache/android-java';
const SOURCES = 'scripts/android';

const writeStub = ([name, source]: [string, string]) => {
  const path = join(FOLDER, `${name.replaceAll('.', '/')}.java`);
  mkdirSync(join(path, '..'), { recursive: true });
  writeFileSync(path, `package ${name.slice(0, name.lastIndexOf('.'))};\npublic ${source}\n`);
  return path;
};

const run = (tool: string, args: string[]) => spawnSync(tool, args, { encoding: 'utf8' });

/** Only machines that build the Android app need a Java compiler. */
export const hasCompiler = () => run('javac', ['-version']).status === 0;

/** Compiles the app's Java files against the stubs. Returns the compiler's errors and warnings. */
export const compile = () => {
  rmSync(FOLDER, { recursive: true, force: true });
  const sources = readdirSync(SOURCES).filter((name) => name.endsWith('.java'));
  const files = [...sources.map((name) => join(SOURCES, name)), ...Object.entries(STUBS).map(writeStub)];
  return run('javac', ['--release', '11', '-Xlint:all', '-d', FOLDER, ...files]).stderr;
};

/** Runs one of the programs among the stubs. Returns the lines that it prints. */
export const runProgram = (name: string) => {
  const { stdout, stderr } = run('java', ['-cp', FOLDER, `food.tarv.partner.${name}`]);
  return (stdout + stderr).trim().split('\n');
};
