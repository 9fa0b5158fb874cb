import { isTaken, startNode, startSandbox, stop, waitForAnswer } from './support/servers';

interface Customer {
  document: string;
  password: string;
  about: string;
  isMain?: boolean;
}

const phone = process.argv[2] === 'phone';
const appPort = Number(process.env['PORT'] ?? (phone ? 4201 : 4200));
const sandboxPort = Number(process.env['SANDBOX_PORT'] ?? (phone ? 4301 : 4300));
const app = `http://localhost:${appPort}`;
const customersAddress = `http://localhost:${sandboxPort}/sandbox/customers?format=json`;

for (const [setting, port] of Object.entries({ PORT: appPort, SANDBOX_PORT: sandboxPort })) {
  if (await isTaken(port)) {
    console.error(`Port ${port} is taken. End the program that uses it, or choose another port with ${setting}=…`);
    process.exit(1);
  }
}

const serve = ['node_modules/@angular/cli/bin/ng.js', 'serve', '--port', String(appPort)];
const sandboxServer = startSandbox(sandboxPort);
const appServer = startNode(
  phone ? [...serve, '--configuration', 'phone'] : serve,
  { SANDBOX_PORT: String(sandboxPort) },
  ['ignore', 'inherit', 'inherit'],
);
const servers = [sandboxServer, appServer];

let ending = false;
async function end(exitCode: number): Promise<void> {
  if (!ending) {
    ending = true;
    await Promise.all(servers.map(stop));
    process.exit(exitCode);
  }
}
process.on('SIGINT', () => void end(0));
process.on('SIGTERM', () => void end(0));
// npm, when it is ended, leaves its children running.
const parent = process.ppid;
setInterval(() => process.ppid !== parent && void end(0), 1000);
servers.forEach((server) => server.on('exit', () => void end(1)));

try {
  await Promise.all([waitForAnswer(customersAddress, sandboxServer), waitForAnswer(app, appServer)]);
  const customers = (await (await fetch(customersAddress)).json()) as Customer[];
  const main = customers.filter(({ isMain }) => isMain);
  console.log(`
  ${phone ? 'Phone' : 'Desktop'} face:  ${app}
  Codes that it "sent":  ${app}/sandbox/outbox

  Sample customers and their passwords:
${main.map(({ document, password, about }) => `  ${document}  ${password}  ${about}`).join('\n')}
  All ${customers.length}, and what each is good for:  ${app}/sandbox/customers

  Ctrl-C ends it.
`);
} catch (error) {
  if (!ending) {
    console.error(error);
  }
  await end(1);
}
