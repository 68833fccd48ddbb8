import { spawn } from 'node:child_process';

/** Ends with one clear line that says what to do. */
export const fail = (message) => {
  console.error(`\n✖ ${message}`);
  process.exit(1);
};

export const step = (message) => console.log(`› ${message}`);

/** Runs a program to its end; its output goes to the terminal unless it is to be captured. */
export const run = (command, args, { env = {}, capture = false } = {}) =>
  new Promise((resolve) => {
    const child = spawn(command, args, {
      stdio: capture ? ['ignore', 'pipe', 'pipe'] : 'inherit',
      env: { ...process.env, ...env },
    });
    let output = '';
    const collect = (chunk) => {
      output += chunk;
    };
    child.stdout?.on('data', collect);
    child.stderr?.on('data', collect);
    child.on('error', (error) => resolve({ code: 1, output: error.message }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });

/** A program that the project brings along. */
export const runTool = (name, args, options) => run(process.execPath, [`node_modules/${name}`, ...args], options);
