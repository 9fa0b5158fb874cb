interface PollPlan<T> {
  /** In milliseconds. */
  period: number;
  /** From so many failures in a row the trouble is worth telling. */
  attempts: number;
  /** While it says no, the poll rests. */
  mayRead(): boolean;
  /** Must settle. */
  read(): Promise<T>;
  onAnswer(answer: T): void;
  onTrouble(): void;
  onRecovery(): void;
}

/** Reads at a steady pace from its creation until `stop`, one read at a time. After `stop` it tells nothing more. */
export class AgentPoll<T> {
  private readonly timer: ReturnType<typeof setInterval>;
  private isStopped = false;
  private thereIsRequestInProgress = false;
  private nErrorAgent = 0;

  constructor(private readonly plan: PollPlan<T>) {
    this.timer = setInterval(() => void this.tick(), plan.period);
  }

  stop(): void {
    this.isStopped = true;
    clearInterval(this.timer);
  }

  private async tick(): Promise<void> {
    if (this.thereIsRequestInProgress || !this.plan.mayRead()) return;
    this.thereIsRequestInProgress = true;
    let answer: T;
    try {
      answer = await this.plan.read();
    } catch {
      if (!this.isStopped && ++this.nErrorAgent === this.plan.attempts) this.plan.onTrouble();
      return;
    } finally {
      this.thereIsRequestInProgress = false;
    }
    if (this.isStopped) return;
    if (this.nErrorAgent >= this.plan.attempts) this.plan.onRecovery();
    this.nErrorAgent = 0;
    this.plan.onAnswer(answer);
  }
}
