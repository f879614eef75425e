/*
 * Pins down how stored column settings combine with the columns that exist now.
 */
import { expect, test } from "vitest";
import { normalizeColumnsConfig, withOrder, withVisibility } from "./columns-config";

/**
 * "field" stands for a stored key that has no column at present.
 */
const stored = { order: ["email", "field", "name"], hidden: ["field"] };

test("every current column is shown once, whatever is stored", () => {
  expect(normalizeColumnsConfig(stored, ["name", "city", "email"])).toEqual({
    order: ["email", "name", "city"],
    hidden: [],
  });
});

test("a change keeps the place and visibility of a field whose column hasn't loaded", () => {
  expect(withOrder(stored, ["name", "email"]).order).toEqual(["name", "field", "email"]);
  // The hidden "field" isn't among the changed keys, so it stays, and "email" is added after it.
  expect(withVisibility(stored, { name: true, email: false }).hidden).toEqual(["field", "email"]);
});

test("the name stays when every column is hidden", () => {
  // Both are switched off, yet only "email" is added.
  expect(withVisibility(stored, { email: false, name: false }).hidden).toEqual(["field", "email"]);
});
