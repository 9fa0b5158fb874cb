/** Makes trouble on a path of the sandbox; its README names the levers. */
export async function setSwitch(sandboxUrl: string, data: object): Promise<void> {
  await fetch(`${sandboxUrl}/sandbox/switches`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(data),
  });
}

export async function endTrouble(sandboxUrl: string): Promise<void> {
  await fetch(`${sandboxUrl}/sandbox/switches`, { method: 'DELETE' });
}

/** What the app has asked for, pictures aside. */
export async function readRequests(sandboxUrl: string): Promise<string[]> {
  const log = (await (await fetch(`${sandboxUrl}/sandbox/log`)).json()) as { method: string; path: string }[];
  return log.map(({ method, path }) => `${method} ${path}`).filter((request) => !request.includes('/imagen/'));
}

/** The same since the last time that it was taken. */
export async function takeRequests(sandboxUrl: string): Promise<string[]> {
  const requests = await readRequests(sandboxUrl);
  await fetch(`${sandboxUrl}/sandbox/log`, { method: 'DELETE' });
  return requests;
}

/** The newest code that the sandbox "sent". */
export async function readCode(sandboxUrl: string): Promise<string> {
  const outbox = await fetch(`${sandboxUrl}/sandbox/outbox?format=json`);
  const [latest] = (await outbox.json()) as { code: string }[];
  return latest.code;
}
