/// <reference types="node" />
import { ChildProcess, fork } from 'node:child_process';
import type { Operations } from '../../../sandbox/trials/messages';

/** One for all spec files of a worker; it ends with the worker. */
const shared = globalThis as { sandboxProcess?: ChildProcess; sandboxQuestions?: number };

function start(): ChildProcess {
  const child = fork('sandbox/trials/relay.ts', { execArgv: ['--import', 'tsx'] });
  child.setMaxListeners(0).unref();
  child.channel?.unref();
  child.on('exit', () => delete shared.sandboxProcess);
  return child;
}

export function askSandbox<Name extends keyof Operations>(
  name: Name,
  ...values: Parameters<Operations[Name]>
): Promise<Awaited<ReturnType<Operations[Name]>>> {
  const child = (shared.sandboxProcess ??= start());
  const id = (shared.sandboxQuestions = (shared.sandboxQuestions ?? 0) + 1);
  return new Promise((resolve, reject) => {
    const onExit = () => reject(new Error('The sandbox has ended.'));
    const onMessage = (message: { id: number; result: never; error?: string }) => {
      if (message.id !== id) return;
      child.off('message', onMessage).off('exit', onExit);
      if (message.error) reject(new Error(message.error));
      else resolve(message.result);
    };
    child.on('message', onMessage).on('exit', onExit).send({ id, name, values });
  });
}
