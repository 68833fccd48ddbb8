import { DEMO_ACCOUNTS } from './content/accountPlans';
import { startSandbox } from './startSandbox';

const fail = (error: unknown) => {
  console.error(`The sandbox could not start: ${error instanceof Error ? error.message : error}`);
  process.exit(1);
};

const describe = (url: string, appUrl = url, host?: string) => {
  const logins = DEMO_ACCOUNTS.map(({ username, kitchens, groupName }) => {
    const place = groupName ? `${groupName}, ${kitchens.length} kitchens` : kitchens[0].name;
    return `  ${username.padEnd(12)} ${username.padEnd(12)} ${place}`;
  });
  return `
The app:         ${appUrl}
Its platform:    ${url}/sandbox

  user name    password
${logins.join('\n')}
${host && host !== '127.0.0.1' ? '\nOther devices on this network can reach it too.' : ''}
Ctrl-C ends it.
`;
};

const main = async () => {
  const { PORT = '8080', HOST: host, APP_URL } = process.env;
  const sandbox = await startSandbox({ port: Number(PORT), host, demo: true }).catch(fail);
  process.stdout.write(describe(sandbox.url, APP_URL, host));
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => sandbox.close().then(() => process.exit(0)));
  }
};

main();
