/** Makes trouble on a path of the sandbox; its README names the levers. */
export async function setSwitch(sandboxUrl: string, data: object): Promise<void> {
  await fetch(`${sandboxUrl}/sandbox/switches`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(data),
  });
}

/** What the app has asked for, pictures aside, since the last time that this was read. */
export async function takeRequests(sandboxUrl: string): Promise<string[]> {
  const log = (await (await fetch(`${sandboxUrl}/sandbox/log`)).json()) as { method: string; path: string }[];
  await fetch(`${sandboxUrl}/sandbox/log`, { method: 'DELETE' });
  return log.map(({ method, path }) => `${method} ${path}`).filter((request) => !request.includes('/imagen/'));
}
