/** Nothing, an empty text or an empty list. */
export function isEmptyFilterValue(value: unknown): boolean {
  return value === undefined || value === null || value === "" || (Array.isArray(value) && value.length === 0);
}
