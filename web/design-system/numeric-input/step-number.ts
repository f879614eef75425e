interface Range {
  min?: number;
  max?: number;
}

/** The next number in that direction, within the range. A text that is no number counts as 0. */
export function stepNumber(text: string, step: number, { min = -Infinity, max = Infinity }: Range): string {
  const current = Number.parseFloat(text) || 0;
  const next = Math.min(Math.max(current + step, min), max);
  // Round away floating-point error.
  return String(Number(next.toFixed(10)));
}

/** Whether the text is valid as a partially typed number. */
export const isNumberInProgress = (text: string) => /^-?\d*[.,]?\d*$/.test(text);
