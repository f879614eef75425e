/*
 * Checks that filters survive the trip through the URL and that damaged parameters are cut down to
 * their usable part. The first table pairs a raw parameter with the filter keys expected from it.
 * The second sends an editor's value through clause, tile and URL text and expects the same value
 * back. The last test guards the rule that a number filter without a number is incomplete.
 */
import { expect, it } from "vitest";
import { StringFilterOperator } from "@/design-system/string-filter/StringFilter";
import type { FilterValue } from "../../filters/filter-value";
import { isCompleteClause, toClause, toFilterValue } from "./filter-clause";
import { createFilterTile, parseFilterTilesFromUrl, SUGGESTED_GROUP, serializeFilterTiles } from "./filter-tiles";

/**
 * The result starts with `%7B` rather than a brace, so these rows take the branch that decodes the
 * parameter; the rows with plain JSON take the other.
 */
const toParam = (...clauses: unknown[]) => encodeURIComponent(JSON.stringify({ filters: [{ clauses }] }));
/**
 * A valid clause to put beside a bad one, which shows that the rest of the group is kept.
 */
const NAME = { field: "name", operator: "contains", values: ["Ada"] };
/**
 * Equals the second clause of the suggested group, but is absorbed only beside a suggested clause;
 * alone it must stay an `email` tile.
 */
const NO_EMAIL = { field: "email", operator: "exists", negate: true };

it.each<[string, string, string[]]>([
  ["text that isn't JSON", "%7Bfilters", []],
  ["a broken escape", "%E0%A4%A", []],
  ["filters that aren't a list", '{"filters":{}}', []],
  ["groups without clauses", '{"filters":[null,{"clauses":1}]}', []],
  ["the suggested group", toParam(...SUGGESTED_GROUP.clauses), ["suggested_email"]],
  ["the same e-mail clause in another group", toParam(NO_EMAIL, NAME), ["email", "name"]],
  ["an object among the values", toParam({ field: "city", values: [{}] }, NAME), ["name"]],
  ["an unknown field", toParam({ field: "toString", values: ["a"] }, NAME), ["name"]],
  ["a text for a number", toParam({ field: "visits_count", values: ["3"] }), []],
  ["an unreadable date", toParam({ field: "created_at", operator: "range", range: { from: "soon" } }), []],
])("reads %s from the URL", (_, param, keys) => {
  expect(parseFilterTilesFromUrl(param).map(({ filterKey }) => filterKey)).toEqual(keys);
});

// The values sit on edges: `false` and 0 would be lost by a truthiness check, and decoding "100%25
// & 5%" a second time would throw on its last percent sign.
it.each<[string, FilterValue]>([
  ["name", { kind: "string", operator: StringFilterOperator.DoesNotContain, stringValue: "100%25 & 5%" }],
  ["email", { kind: "string", operator: StringFilterOperator.HasAnyValue, stringValue: "" }],
  ["country", { kind: "list", operator: "is_not", items: ["SE", "DE"] }],
  ["vip", { kind: "bool", selection: false }],
  ["visits_count", { kind: "number", operator: "is exactly", numberValue: 0 }],
  ["orders_count", { kind: "number", operator: "is at most", numberValue: 2 }],
  ["created_at", { kind: "date", from: "2026-03-01T00:00:00+01:00", to: "2026-03-02T23:59:59+01:00" }],
  ["customer_properties.a1", { kind: "number", operator: "is between", numberValue: 5, secondNumberValue: 9 }],
])("restores a filter on %s from its URL", (field, value) => {
  const tiles = parseFilterTilesFromUrl(serializeFilterTiles([createFilterTile(toClause(field, value))]));
  // Compares fields and values but no ids, since parsing gives the tiles new random ones.
  expect(tiles.map(({ filter }) => [filter.field, toFilterValue(value.kind, filter)])).toEqual([[field, value]]);
});

it("doesn't take a number filter without a number for 'has any value'", () => {
  expect(isCompleteClause(toClause("visits_count", { kind: "number", operator: "is exactly" }))).toBe(false);
});
