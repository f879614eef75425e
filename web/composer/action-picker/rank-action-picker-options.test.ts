/*
 * Checks the ranking on options built from toolbar items, so the conversion is covered too.
 */
import { expect, test } from "vitest";
import { noop } from "@/foundation/async/noop";
import { buildActionPickerRootOptions, makePickerAction } from "./action-picker-options";
import { rankActionPickerOptions } from "./rank-action-picker-options";

/**
 * The handler matters: an entry without one is not actionable and would be left out.
 */
const entry = (label: string, pickerSearchOnly = false) => ({
  key: label,
  element: label,
  onClick: noop,
  pickerSearchOnly,
});
const refineEntries = [entry("Shorten"), entry("More formal"), entry("Attach file", true)];
/**
 * With no sections given, the root options share one, while the children of Refine form their own.
 * Attach file is there twice, as a root option and as a search-only child.
 */
const options = buildActionPickerRootOptions(
  [
    { label: "Canned response" },
    { label: "Reply suggestion" },
    { label: "Refine message", nestedLabel: "Refine", submenuOptions: refineEntries },
    { label: "Attach file" },
  ].map((item) => makePickerAction(item.label, { ...item, icon: null })),
  {},
);

// For "re", Reply suggestion starts with the query, which puts its section first. The space and
// capitals in " ATT" are ignored, and the child replaces the root option of the same name.
test.each([
  ["re", ["Reply suggestion", "Canned response", "Refine: More formal", "Refine: Shorten", "Refine: Attach file"]],
  [" ATT", ["Refine: Attach file"]],
  ["zzz", []],
])("ranks the options for %j", (query, labels) => {
  const ranked = rankActionPickerOptions(options, query);
  expect(ranked.map(({ helper, label }) => (helper ? `${helper}: ${label}` : label))).toEqual(labels);
});
