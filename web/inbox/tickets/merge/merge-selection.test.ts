/*
 * Checks how a proposed selection is reduced, and which rows end up disabled, below, near and
 * above the sub-ticket limit.
 */
import { expect, test } from "vitest";
import { getMergeSelection } from "./merge-selection";

const candidates = [
  ...["a", "b", "c"].map((ID) => ({ ID, childTickets: [] })),
  { ID: "parent", childTickets: [{ ID: "child", shortID: "CHILD1" }] },
];

// With 8 sub-tickets, 10 - 8 leaves two places, so c and b stay and a is dropped. With 11, the
// negative remainder counts as zero.
test.each([
  { masterChildTicketCount: 0, proposedIds: ["c", "gone", "parent", "a"], selected: ["c", "a"], disabled: ["parent"] },
  { masterChildTicketCount: 8, proposedIds: ["c", "b", "a"], selected: ["c", "b"], disabled: ["a", "parent"] },
  { masterChildTicketCount: 11, proposedIds: ["a", "b"], selected: [], disabled: ["a", "b", "c", "parent"] },
])("with $masterChildTicketCount sub-tickets, $proposedIds becomes $selected", ({ selected, disabled, ...choice }) => {
  const { selectedIds, disabledReasons } = getMergeSelection({ candidates, ...choice });
  expect(selectedIds).toEqual(selected);
  expect([...disabledReasons.keys()]).toEqual(disabled);
});
