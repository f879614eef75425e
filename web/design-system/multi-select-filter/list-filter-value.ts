export const ListFilterOperator = {
  Is: "is",
  IsNot: "is_not",
  Any: "any",
  All: "all",
  Exclude: "exclude",
} as const;
export type ListFilterOperator = (typeof ListFilterOperator)[keyof typeof ListFilterOperator];

export const LIST_OPERATOR_LABELS: Record<ListFilterOperator, string> = {
  is: "is",
  is_not: "is not",
  any: "is any of",
  all: "is all of",
  exclude: "is none of",
};

export interface ListFilterValue {
  operator: ListFilterOperator;
  /** Keys of options, in the order in which they were chosen. */
  items: string[];
}

/** Keeps the selection order, and never combines an exclusive key with another. */
export function mergeSelection(
  items: readonly string[],
  selectedKeys: readonly string[],
  exclusiveKeys: readonly string[] = [],
): string[] {
  const [before, after] = [new Set(items), new Set(selectedKeys)];
  const added = selectedKeys.filter((key) => !before.has(key));
  const merged = [...items.filter((key) => after.has(key)), ...added];
  const isExclusive = (key: string) => exclusiveKeys.includes(key);
  const addedExclusive = added.findLast(isExclusive);
  if (addedExclusive !== undefined) return [addedExclusive];
  return added.length > 0 ? merged.filter((key) => !isExclusive(key)) : merged;
}
