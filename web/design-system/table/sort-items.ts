/*
 * Sorts items by a column's values and works out the sort that follows a click on a header. Both
 * functions are pure: the caller holds the current `SortConfig` and passes it in each time.
 */
import { type SortConfig, SortDirection, type TableColumn } from "./table.types";

export const UNSORTED: SortConfig = { key: null, direction: SortDirection.None };

const { compare: compareTexts } = new Intl.Collator();

/**
 * Numbers come before texts, except Infinity, which follows them: "a", Infinity, 5 sort ascending
 * as 5, "a", Infinity.
 */
function compare(a: number | string, b: number | string): number {
  if (typeof a === "string" && typeof b === "string") return compareTexts(a, b);
  if (typeof a === "string") return b === Number.POSITIVE_INFINITY ? -1 : 1;
  if (typeof b === "string") return a === Number.POSITIVE_INFINITY ? 1 : -1;
  // Equality is tested first because subtracting Infinity from itself would give NaN instead of a
  // tie.
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

/** Items of equal value keep their order, in both directions. */
export function sortItems<Item>(
  items: readonly Item[],
  columns: readonly TableColumn<Item>[],
  { key, direction }: SortConfig,
): readonly Item[] {
  const sortValue = columns.find((column) => column.key === key)?.sortValue;
  if (!sortValue || direction === SortDirection.None) return items;
  // Flipping the sign leaves a tie at zero, so the stable sort keeps equal items in order.
  // Reversing an ascending result would swap them.
  const sign = direction === SortDirection.Ascending ? 1 : -1;
  return items
    .map((item) => ({ item, value: sortValue(item) }))
    .sort((a, b) => sign * compare(a.value, b.value))
    .map(({ item }) => item);
}

interface NextSortOptions<Item> {
  current: SortConfig;
  firstItem: Item | undefined;
  /** Only toggles the direction and never returns to unsorted. */
  staysSorted: boolean;
}

/** What a click on a column's header asks for. */
export function getNextSort<Item>(
  { key, sortDescFirst, sortValue }: TableColumn<Item>,
  { current, firstItem, staysSorted }: NextSortOptions<Item>,
): SortConfig {
  // The first item stands for the whole column. With no items or no `sortValue`, the column begins
  // descending unless `sortDescFirst` says otherwise.
  const beginsWithText = firstItem !== undefined && typeof sortValue?.(firstItem) === "string";
  const isDescendingFirst = sortDescFirst ?? !beginsWithText;
  const [first, second] = isDescendingFirst
    ? [SortDirection.Descending, SortDirection.Ascending]
    : [SortDirection.Ascending, SortDirection.Descending];
  if (current.key !== key) return { key, direction: first };
  if (current.direction === first) return { key, direction: second };
  // Reached on the second direction or on none. A number column goes from descending to ascending,
  // then to `UNSORTED`, or back to descending if the table stays sorted.
  return staysSorted || current.direction === SortDirection.None ? { key, direction: first } : UNSORTED;
}
