/**
 * Defines the rows in which parameters and headers are edited, with helpers that recognize a blank
 * row and append one under a fresh id.
 */
export interface KeyValueRow {
  /** Unique in its list. */
  id: number;
  key: string;
  value: string;
}

export const isBlankRow = ({ key, value }: KeyValueRow): boolean => key === "" && value === "";

/**
 * The 0 makes an empty list start with id 1; the ids 1 and 7 give 8.
 */
export const getNextRowId = (rows: readonly KeyValueRow[]): number => Math.max(0, ...rows.map(({ id }) => id)) + 1;

export const addRow = (rows: readonly KeyValueRow[]): KeyValueRow[] => [
  ...rows,
  { id: getNextRowId(rows), key: "", value: "" },
];
