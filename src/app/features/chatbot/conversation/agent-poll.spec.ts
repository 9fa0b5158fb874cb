import { AgentPoll } from './agent-poll';

function start(read: () => Promise<string>, mayRead = () => true) {
  const heard: string[] = [];
  const poll = new AgentPoll({
    period: 1000,
    attempts: 3,
    mayRead,
    read,
    onAnswer: (answer) => heard.push(answer),
    onTrouble: () => heard.push('trouble'),
    onRecovery: () => heard.push('recovery'),
  });
  return { poll, heard };
}

describe('the agent poll', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it.each([
    [2, ['hola']],
    [3, ['trouble', 'recovery', 'hola']],
    [7, ['trouble', 'recovery', 'hola']],
  ])('after %i failures in a row tells %j', async (failures, told) => {
    let reads = 0;
    const { heard } = start(() => (reads++ < failures ? Promise.reject(new Error('KO')) : Promise.resolve('hola')));
    await vi.advanceTimersByTimeAsync((failures + 1) * 1000);
    expect(heard).toEqual(told);
  });

  it('rests in the background, reads one at a time, and drops what comes after it has stopped', async () => {
    let isInFront = false;
    const read = vi.fn(() => new Promise<string>((resolve) => setTimeout(resolve, 5000, 'tarde')));
    const { poll, heard } = start(read, () => isInFront);
    await vi.advanceTimersByTimeAsync(3000);
    expect(read).not.toHaveBeenCalled();
    isInFront = true;
    await vi.advanceTimersByTimeAsync(3000);
    poll.stop();
    await vi.advanceTimersByTimeAsync(10_000);
    expect([read.mock.calls.length, heard]).toEqual([1, []]);
  });
});
