/*
 * Checks the order that sorting gives and the directions that repeated clicks go through. Both
 * tables of cases share the same four rows and two columns, one of texts and one of numbers.
 */
import { expect, test } from "vitest";
import { getNextSort, sortItems, UNSORTED } from "./sort-items";
import type { SortConfig, TableColumn } from "./table.types";

interface Row {
  name: string;
  visits: number;
}
/**
 * Émile and Bo tie at 3 visits, so they must stay in this order whether ascending or descending.
 * Infinity must sort as the largest number, and "ada" before "Bo" despite its lower case.
 */
const rows: Row[] = [
  { name: "Émile", visits: 3 },
  { name: "Zoe", visits: Number.POSITIVE_INFINITY },
  { name: "ada", visits: 10 },
  { name: "Bo", visits: 3 },
];
const name: TableColumn<Row> = { key: "name", sortValue: (row) => row.name };
const visits: TableColumn<Row> = { key: "visits", sortValue: (row) => row.visits };

test.each([
  ["name", "asc", ["ada", "Bo", "Émile", "Zoe"]],
  ["visits", "asc", ["Émile", "Bo", "ada", "Zoe"]],
  ["visits", "desc", ["Zoe", "ada", "Émile", "Bo"]],
  [null, "none", ["Émile", "Zoe", "ada", "Bo"]],
] as const)("by %s %s", (key, direction, names) => {
  expect(sortItems(rows, [name, visits], { key, direction }).map((row) => row.name)).toEqual(names);
});

test.each([
  ["text begins ascending", name, false, ["asc", "desc", "none", "asc"]],
  ["numbers begin descending", visits, false, ["desc", "asc", "none", "desc"]],
  ["unless the column says otherwise", { ...visits, sortDescFirst: false }, false, ["asc", "desc", "none", "asc"]],
  ["a table that stays sorted only turns", visits, true, ["desc", "asc", "desc", "asc"]],
])("%s", (_, column, staysSorted, directions) => {
  let current: SortConfig = UNSORTED;
  // Each click starts from the result of the one before, so four clicks show the whole cycle and
  // its restart.
  const clicks = directions.map(() => {
    current = getNextSort(column, { current, firstItem: rows[0], staysSorted });
    return current.direction;
  });
  expect(clicks).toEqual(directions);
});
