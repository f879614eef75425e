/*
 * Checks how filters are rendered as text and how list parameters become a query string.
 */
import { expect, test } from "vitest";
import { buildWorkflowQueryString, renderWorkflowFilter, type WorkflowFilterExpression } from "./workflow-query-string";

/**
 * `as const` keeps the operator a literal, as the condition's type demands.
 */
const eq = (field: string, value: string | boolean | null) => ({ field, operator: "eq", value }) as const;

// A lone group has no brackets, a group beside others does, and an empty group vanishes together
// with its `and`.
test.each<[WorkflowFilterExpression, string]>([
  [[], ""],
  [[eq("name", 'a"b\\c')], 'name eq "a\\"b\\\\c"'],
  [[{ operator: "or", filters: [eq("a", false), eq("b", null)] }], "a eq false or b eq null"],
  [
    [{ operator: "or", filters: [eq("a", true), eq("b", "x")] }, eq("c", true)],
    '(a eq true or b eq "x") and c eq true',
  ],
  [[{ operator: "or", filters: [] }, eq("c", true)], "c eq true"],
])("renders the filter %j", (filter, text) => {
  expect(renderWorkflowFilter(filter)).toBe(text);
});

// An undefined `size` disappears, while the empty filter stays as `filter=`.
test("sorts the parameters and keeps an empty filter", () => {
  expect(buildWorkflowQueryString({ page: 2, order: "desc", filter: [], size: undefined })).toBe(
    "filter=&order=desc&page=2",
  );
});
