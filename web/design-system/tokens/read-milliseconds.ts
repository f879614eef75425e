/** A timing token's value at `element`; 0 under reduced motion. */
export function readMilliseconds(token: string, element?: Element): number {
  const value = getComputedStyle(element ?? document.documentElement)
    .getPropertyValue(token)
    .trim();
  const amount = Number.parseFloat(value);
  if (Number.isNaN(amount)) return 0;
  return /[^m]s$/.test(value) ? amount * 1000 : amount;
}
