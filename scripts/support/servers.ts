import { ChildProcess, spawn, StdioOptions } from 'node:child_process';
import { once } from 'node:events';
import { AddressInfo, connect, createServer } from 'node:net';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

const root = join(import.meta.dirname, '../..');

/** Starts a Node program of the project; its path is relative to the root. */
export function startNode(args: string[], settings: NodeJS.ProcessEnv, stdio: StdioOptions): ChildProcess {
  return spawn(process.execPath, args, { cwd: root, env: { ...process.env, ...settings }, stdio });
}

/** Starts the sandbox. With `appFolder` it serves that build of the app on the same port. */
export function startSandbox(port: number, appFolder?: string): ChildProcess {
  const settings = { PORT: String(port), ...(appFolder && { APP_DIR: appFolder }) };
  return startNode(['--import', 'tsx', 'sandbox/server.ts'], settings, ['ignore', 'ignore', 'inherit']);
}

/** Waits until the server answers; fails when its process ends first. */
export async function waitForAnswer(url: string, server: ChildProcess): Promise<void> {
  while (server.exitCode === null && server.signalCode === null) {
    try {
      await fetch(url);
      return;
    } catch {
      await sleep(100);
    }
  }
  throw new Error(`${url} does not answer: its server has ended.`);
}

export async function stop(server: ChildProcess): Promise<void> {
  if (server.exitCode === null && server.signalCode === null) {
    const ended = once(server, 'exit');
    server.kill();
    await ended;
  }
}

export async function freePort(): Promise<number> {
  const server = createServer().listen(0);
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return port;
}

export async function isTaken(port: number): Promise<boolean> {
  const socket = connect(port, 'localhost');
  try {
    await once(socket, 'connect');
    return true;
  } catch {
    return false;
  } finally {
    socket.destroy();
  }
}
