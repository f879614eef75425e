/*
 * Checks how records are normalized, and how cached lists and counts follow edits, segment
 * predictions and refused writes. Tests seed the shared query cache under the real keys, run one
 * operation and read the same keys back. Predictions live in a registry outside that cache, so
 * they are dropped after each test; otherwise a customer predicted in one test could join the
 * pages of the next.
 */
import { afterEach, expect, test, vi } from "vitest";
import { setQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { Customer } from "../agent-chat/customer.types";
import { withDefaultGroup } from "./customer-filters";
import { patchMergedCustomer } from "./merged-customers";
import { mergedCustomersKeys as keys } from "./merged-customers.keys";
import { adjustFetchedListPage } from "./merged-customers.list";
import type { CustomerFilterClause } from "./merged-customers.types";
import { normalizeMergedCustomer } from "./normalize-merged-customer";
import { forgetPredictedMemberships } from "./predicted-memberships";
import { applyRecomputedMemberships, computeSegmentMembershipChanges } from "./segment-memberships";
import { writeOptimistically } from "./write-optimistically";

const filterBy = (...clauses: CustomerFilterClause[]) => ({ filters: withDefaultGroup([{ clauses }]) });
const SEGMENT = { field: "segment_id", values: ["1"] };
const ada: Customer = { id: "ada", email: "ada@example.com" };
const read = (key: readonly unknown[]) => queryClient().getQueryData(key);
const defineSegment = () => setQuery(keys.segmentDefinitions, [{ segment_id: 1, definition: { type: "email_set" } }]);

afterEach(() => forgetPredictedMemberships("ada"));

test("a record's last visit is the current one, also without pages", () => {
  // The visits run oldest first, so "3" is the current one and "2" the previous. None has pages,
  // which must give an empty list and not undefined.
  const visits = [{ started_at: "1" }, { started_at: "2" }, { started_at: "3", page_referrer: "r" }];
  expect(normalizeMergedCustomer({ customer_id: "c", monitoring: { visits, avatar_url: "a" } })).toMatchObject({
    avatar: "a",
    visit: { started_at: "3", previous_visit_started_at: "2", referrer: "r", last_pages: [] },
    chats: [{ chat_id: "", thread_id: "" }],
    tickets: [],
  });
  expect(normalizeMergedCustomer({ monitoring: {} })).toBeUndefined();
  // The record is spread over what a chat knows.
  expect(normalizeMergedCustomer({ customer_id: "c", monitoring: {} })).not.toHaveProperty("name");
});

test("a former VIP leaves the VIP list and stays in others", () => {
  const lists = [keys.getList(filterBy({ field: "relationship_level", values: ["vip"] })), keys.getList(filterBy())];
  // Both lists start with the same customer and a total of 1. Only the first filters by level, so
  // only its total may fall to 0.
  for (const key of lists) setQuery(key, { customers: [{ ...ada, relationship_level: "vip" }], total: 1 });
  patchMergedCustomer({ id: "ada", relationship_level: null });
  expect(lists.map(read)).toMatchObject([{ total: 0 }, { customers: [{ relationship_level: null }], total: 1 }]);
});

// Each later row differs from the first in one respect, which is enough to keep the customer out.
test.each([
  ["a plain segment list", filterBy(SEGMENT), 1],
  ["its second page", { ...filterBy(SEGMENT), page_id: "2" }, 0],
  ["a search in it", { ...filterBy(SEGMENT), query: "x" }, 0],
  ["a list that excludes the segment", filterBy({ ...SEGMENT, negate: true }), 0],
  ["a list with a second filter", filterBy(SEGMENT, { field: "name", operator: "exists" }), 0],
])("a predicted member joins only the first page of a plain list: %s", (_, args, total) => {
  defineSegment();
  // The record gains an e-mail address, so the "email_set" segment goes from false to true and the
  // customer is registered as a predicted member.
  computeSegmentMembershipChanges("ada", { id: "ada" }, ada);
  expect(adjustFetchedListPage({ customers: [], total: 0 }, args).total).toBe(total);
});

// The count and the list total both start at 5. A known membership that flips moves them to 6 or
// 4, and a confirmed one leaves them alone. With no known membership the verdict is news, but the
// totals stay at 5 because the service may have counted the customer already.
test.each([
  { known: false, verdict: true, total: 6, isListed: true, isNews: true },
  { known: true, verdict: false, total: 4, isListed: false, isNews: true },
  { known: true, verdict: true, total: 5, isListed: true, isNews: false },
  { known: undefined, verdict: true, total: 5, isListed: false, isNews: true },
])("a recomputed membership ($known, then $verdict) counts once", ({ known, verdict, total, isListed, isNews }) => {
  const customer = { ...ada, segment_memberships: known === undefined ? [] : [{ segment_id: 1, is_member: known }] };
  const [count, list] = [keys.getCount(filterBy(SEGMENT)), keys.getList(filterBy(SEGMENT))];
  setQuery(count, { count: 5 });
  setQuery(list, { customers: known ? [customer] : [], total: 5 });

  const recompute = () => applyRecomputedMemberships(customer, [{ segment_id: 1, is_member: verdict }]);
  // The first call registers the verdict, so the second finds nothing new and must not move the
  // totals again.
  expect([recompute(), recompute()]).toEqual([isNews, false]);
  expect([count, list].map(read)).toMatchObject([{ count: total }, { total, customers: isListed ? [ada] : [] }]);
});

test("a refused edit takes back its predictions", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  defineSegment();
  // The three filters ask for the segment, exclude it, and hold no clause of their own. Gaining an
  // e-mail address changes the last one too, without any segment.
  const counts = [filterBy(SEGMENT), filterBy({ ...SEGMENT, negate: true }), filterBy()].map(keys.getCount);
  for (const key of counts) setQuery(key, { count: 5 });
  const list = keys.getList(filterBy(SEGMENT));
  setQuery(list, { customers: [], total: 0 });

  const edit = { field: "email", before: { id: "ada" }, after: ada, previous: "", value: "", apply() {} };
  const outcome = writeOptimistically({ ...edit, send: () => Promise.reject(new Error("refused")) });
  // Read before the outcome is awaited, while the predictions still stand: joining the segment
  // gives 6, and the count that excludes it falls to 4.
  expect([...counts, list].map(read)).toMatchObject([{ count: 6 }, { count: 4 }, { count: 6 }, { customers: [ada] }]);
  expect(await outcome).toBe("failed");
  expect([...counts, list].map(read)).toEqual([{ count: 5 }, { count: 5 }, { count: 5 }, { customers: [], total: 0 }]);
});

test("a contact whose suggested e-mail was accepted leaves the suggestions at once, and returns if that is refused", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const suggested = filterBy(
    { field: "suggested_email", operator: "exists" },
    { field: "email", operator: "exists", negate: true },
  );
  const lists = [suggested, filterBy()].map(keys.getList);
  const count = keys.getCount(suggested);
  // The second customer isn't edited and shows that only the edited one leaves.
  const [before, other] = ["ada", "ben"].map((id) => ({ id, suggested_email: `${id}@example.com` }));
  for (const key of lists) setQuery(key, { customers: [before, other], total: 2 });
  setQuery(count, { count: 2 });

  const after = { ...before, email: "ada@example.com" } as Customer;
  const edit = { field: "email", before: before as Customer, after, previous: "", value: "", apply() {} };
  const outcome = writeOptimistically({ ...edit, send: () => Promise.reject(new Error("refused")) });
  // With an address, the customer fails the negated e-mail clause and leaves the suggestions. The
  // other list keeps its total of 2.
  expect([...lists, count].map(read)).toMatchObject([{ customers: [other], total: 1 }, { total: 2 }, { count: 1 }]);
  expect(await outcome).toBe("failed");
  // The customer must come back in the old place, ahead of the other one, and not at the end of
  // the list.
  expect([...lists, count].map(read)).toMatchObject([
    { customers: [before, other], total: 2 },
    { total: 2 },
    { count: 2 },
  ]);
});

// The rows cover both refused, only the first accepted and only the second accepted.
test.each([
  { first: false, second: false, shown: "old" },
  { first: true, second: false, shown: "first" },
  { first: false, second: true, shown: "second" },
])("two quick edits end with the last confirmed value: $shown", async ({ first, second, shown }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  let cached = "old";
  const write = (value: string, succeeds: boolean) =>
    writeOptimistically({
      ...{ field: "name", before: ada, after: ada, previous: cached, value },
      apply(next) {
        cached = next;
      },
      send: () => (succeeds ? Promise.resolve() : Promise.reject(new Error("refused"))),
    });
  // Both writes start before either has settled. The first reports "superseded" even if it was
  // accepted, but its value still counts: when the second is refused, the field falls back to
  // "first" and not to "old".
  const outcomes = await Promise.all([write("first", first), write("second", second)]);
  expect(outcomes).toEqual(["superseded", second ? "saved" : "failed"]);
  expect(cached).toBe(shown);
});
