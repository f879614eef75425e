/*
 * Pins down how a rule is judged when customer data is incomplete and how the tree operations
 * rewrite rules, including that an unchanged rule comes back as the very same object.
 */
import { expect, test } from "vitest";
import { evaluateSegmentNode } from "../customer-filters";
import type { SegmentNode } from "../segments.types";
import {
  addPropertyToDefinition,
  CONTACT_REQUIREMENT,
  ensureContactRequirement,
  pruneToKnownProperties,
} from "./segment-tree";

const and = (...nodes: SegmentNode[]): SegmentNode => ({ type: "and", nodes });
const or = (...nodes: SegmentNode[]): SegmentNode => ({ type: "or", nodes });
const field = (id: string): SegmentNode => ({ type: "customer_property_set", customer_property_id: id });
const EMAIL: SegmentNode = { type: "email_set" };
const NAME: SegmentNode = { type: "name_set" };
const ACTIVE: SegmentNode = { type: "last_active_days_ago", days: 7 };

// Nothing is known of this customer's activity, so ACTIVE is undecided. One false child settles an
// "and" and one true child settles an "or"; otherwise the undecided child makes the whole verdict
// undefined.
test.each([
  [and(EMAIL, ACTIVE), undefined],
  [and(NAME, ACTIVE), false],
  [or(ACTIVE, EMAIL), true],
  [or(ACTIVE, NAME), undefined],
])("a nameless customer with an e-mail address, judged by %j, is %s", (node, verdict) => {
  expect(evaluateSegmentNode(node, { id: "1", email: "ada@example.com" })).toBe(verdict);
});

// A nested group that ends up empty vanishes from its parent, while a root that loses everything
// becomes an empty "and".
test.each([
  [and(field("A"), or(field("B"))), and(field("A"))],
  [or(field("B"), or(field("C"))), and()],
  [field("B"), and()],
  [or(NAME, and()), or(NAME)],
])("pruning %j to the field A gives %j", (node, pruned) => {
  expect(pruneToKnownProperties(node, new Set(["A"]))).toEqual(pruned);
});

test("a rule gains the contact requirement and a field only once", () => {
  expect(ensureContactRequirement(or(EMAIL, NAME))).toEqual(and(CONTACT_REQUIREMENT, or(EMAIL, NAME)));
  const rule = addPropertyToDefinition(and(NAME, EMAIL), "A");
  expect(rule).toEqual(and(NAME, EMAIL, field("A")));
  // toBe checks identity here; toEqual would accept an equal copy as well.
  expect(ensureContactRequirement(rule)).toBe(rule);
  expect(addPropertyToDefinition(rule, "A")).toBe(rule);
  expect(pruneToKnownProperties(rule, new Set(["A"]))).toBe(rule);
});
