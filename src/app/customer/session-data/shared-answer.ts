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
