import { DEMO_ACCOUNTS } from './content/accountPlans';
import { startSandbox } from './startSandbox';

const DEFAULT_PORT = 8080;

const fail = (reason: string) => {
  console.error(reason);
  process.exit(1);
};

const portFrom = (wanted = String(DEFAULT_PORT)) => {
  const port = Number(wanted);
  if (!/^\d+$/.test(wanted) || port > 65_535) fail(`PORT must be a number up to 65535, not "${wanted}".`);
  return port;
};

const explain = (error: unknown, port: number) => {
  const code = error instanceof Error && 'code' in error ? error.code : undefined;
  if (code === 'EADDRINUSE') {
    return `Port ${port} is in use. End the program that holds it, or choose another one: PORT=${port + 1} npm start`;
  }
  if (code === 'EACCES') return `Port ${port} may not be used here. Choose one above 1024: PORT=8080 npm start`;
  return `The sandbox could not start: ${error instanceof Error ? error.message : error}`;
};

const describe = (url: string, host: string | undefined) => {
  const logins = DEMO_ACCOUNTS.map(({ username, kitchens, groupName }) => {
    const place = groupName ? `${groupName}, ${kitchens.length} kitchens` : kitchens[0].name;
    return `  ${username.padEnd(12)} ${username.padEnd(12)} ${place}`;
  });
  return `
The app:         ${url}
Its platform:    ${url}/sandbox

  user name    password
${logins.join('\n')}
${host && host !== '127.0.0.1' ? '\nOther devices on this network can reach it too.' : ''}
Ctrl-C ends it.
`;
};

const main = async () => {
  const port = portFrom(process.env.PORT);
  const host = process.env.HOST;
  const sandbox = await startSandbox({ port, host, demo: true }).catch((error) => fail(explain(error, port)));
  process.stdout.write(describe(sandbox.url, host));
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => sandbox.close().then(() => process.exit(0)));
  }
};

main();
