/*
 * Checks which pages the filter keeps for a query and that the count agrees with them.
 */
import { expect, test } from "vitest";
import { countDocuments, filterCategories } from "./filter-categories";

/**
 * The page text serves as both id and name, and the count follows from the pages.
 */
const toCategory = (name: string, ...pages: string[]) => ({
  name,
  document_count: pages.length,
  documents: pages.map((page) => ({ document_id: page, name: page })),
});
const categories = [
  toCategory("Help", "Returns", "Shipping"),
  toCategory("Shop", "Helpful gifts", "Ferns"),
  toCategory("gift-cards", "Vouchers"),
];

// " HELP " keeps "Help" whole but just "Helpful gifts" of "Shop". "Gift cards" finds "gift-cards"
// through its display name.
test.each([
  ["", ["Returns", "Shipping", "Helpful gifts", "Ferns", "Vouchers"]],
  [" HELP ", ["Returns", "Shipping", "Helpful gifts"]],
  ["fern", ["Ferns"]],
  ["Gift cards", ["Vouchers"]],
  ["nothing", []],
])("%j finds %j", (query, expected) => {
  const found = filterCategories(categories, query);
  expect(found.flatMap(({ documents }) => documents.map(({ name }) => name))).toEqual(expected);
  expect(countDocuments(found)).toBe(expected.length);
});
