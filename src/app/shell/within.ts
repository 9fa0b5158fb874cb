export class NoAnswerError extends Error {
  constructor() {
    super('no answer');
  }
}

export const isSilence = (failure: unknown): boolean => failure instanceof NoAnswerError;

/** Rejects when the work takes too long: a cancelled request or a silent plugin never says that it has ended. */
export async function within<T>(milliseconds: number, work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new NoAnswerError()), milliseconds);
  });
  try {
    return await Promise.race([work, silence]);
  } finally {
    clearTimeout(timer);
  }
}
