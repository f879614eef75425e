interface Range {
  min?: number;
  max?: number;
}

/** The next number in that direction, within the range. A text that is no number counts as 0. */
export function stepNumber(text: string, step: number, { min = -Infinity, max = Infinity }: Range): string {
  const current = Number.parseFloat(text) || 0;
  const next = Math.min(Math.max(current + step, min), max);
  // Without the dust of binary fractions.
  return String(Number(next.toFixed(10)));
}

/** What may stand in the field while a number is being typed. */
export const isNumberInProgress = (text: string) => /^-?\d*[.,]?\d*$/.test(text);
