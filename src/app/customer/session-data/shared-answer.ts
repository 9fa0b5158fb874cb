/** A large answer that a whole session asks for once. */
export class SharedAnswer<T> {
  private request?: Promise<void>;

  constructor(
    /** The last answer; until the first one, an empty model. It stays readable after `clean`. */
    public model: T,
  ) {}

  /**
   * Waits for the answer, asking only if nobody has since the last `clean`. A failure is forgotten, so that
   * the next caller asks again; callers see it without a reason.
   */
  load(ask: () => Promise<T>): Promise<void> {
    this.request ??= this.start(ask);
    return this.request;
  }

  /** Asks anew. Until the answer is there, and where none comes, the last one stays in force. */
  async renew(ask: () => Promise<T>): Promise<void> {
    const inForce = this.request;
    if (!inForce) return this.load(ask);
    const answer = await ask();
    if (this.request && this.request !== inForce) return this.request;
    this.model = answer;
    // After a `clean` meanwhile the next caller still asks anew.
    this.request &&= Promise.resolve();
  }

  /** From now on callers ask anew. */
  clean(): void {
    this.request = undefined;
  }

  private start(ask: () => Promise<T>): Promise<void> {
    // Whoever still waits for a request from before a `clean` gets what has been asked for since.
    const newer = () => (this.request === request ? undefined : this.request);
    const request: Promise<void> = ask().then(
      (answer) => newer() ?? void (this.model = answer),
      () => {
        const waiting = newer();
        if (this.request === request) this.clean();
        return waiting ?? Promise.reject();
      },
    );
    return request;
  }
}
