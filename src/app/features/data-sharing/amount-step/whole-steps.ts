// An amount is kept as a count of steps: in binary, 0.1 three times is not 0.3, and 0.3 holds 0.1 only twice.

const withoutNoise = (value: number): number => Number(value.toFixed(9));

export const wholeStepsIn = (amount: number, step: number): number =>
  Math.max(Math.floor(withoutNoise(amount / step)), 0);

export const amountOfSteps = (steps: number, step: number): number => withoutNoise(steps * step);
