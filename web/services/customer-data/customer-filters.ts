/*
 * Builds customer filters and judges locally whether a customer passes them or a segment's
 * conditions. Verdicts have three values, as a record can't answer every clause: undefined travels
 * up through `combine` unless another verdict settles the matter. Callers must therefore not treat
 * undefined as false.
 */
import { isEqual } from "es-toolkit";
import type { Customer } from "../agent-chat/customer.types";
import type { CustomerFilterClause, CustomerFilterGroup } from "./merged-customers.types";
import type { SegmentNode } from "./segments.types";

/** Undefined where only the service can tell. */
type Verdict = boolean | undefined;

const CONTACT_FIELDS = ["email", "phone_number", "suggested_email", "suggested_phone_number"] as const;

/** Every list and count carries this group: somebody who can be reached is a contact, anyone else a visitor. */
const DEFAULT_FILTER_GROUP: CustomerFilterGroup = {
  operator: "or",
  clauses: CONTACT_FIELDS.map((field) => ({ field, operator: "exists" })),
};

/**
 * Compares deeply and in order, so the same clauses in another order are not the default group.
 */
const isDefaultGroup = (group: CustomerFilterGroup) => isEqual(group, DEFAULT_FILTER_GROUP);

export function withDefaultGroup(filters: CustomerFilterGroup[] = []): CustomerFilterGroup[] {
  // Adding the group twice has no effect, so filters that already carry it can be passed again.
  return filters.some(isDefaultGroup) ? filters : [...filters, DEFAULT_FILTER_GROUP];
}

/** The segment clause of a filter, and whether that is all it holds besides the default group. */
export function findSegmentClause(filters: CustomerFilterGroup[] = []) {
  // Clauses of all remaining groups are pooled, so a second clause in any group makes the segment
  // clause impure.
  const clauses = filters.filter((group) => !isDefaultGroup(group)).flatMap((group) => group.clauses);
  const clause = clauses.find(({ field }) => field === "segment_id");
  return (
    clause && { segmentId: Number(clause.values?.[0]), isNegated: clause.negate === true, isPure: clauses.length === 1 }
  );
}

const PROPERTY_PREFIX = "customer_properties.";

/** The `field` of a clause on a custom field. */
export const toPropertyField = (definitionId: string): string => PROPERTY_PREFIX + definitionId;

export const getClausePropertyId = ({ field }: CustomerFilterClause): string | undefined =>
  field.startsWith(PROPERTY_PREFIX) ? field.slice(PROPERTY_PREFIX.length) : undefined;

/**
 * One true settles an "or" and one false an "and", whatever else is unknown. Without such a
 * verdict, a single unknown leaves the result open: "and" over true and undefined is undefined,
 * over false and undefined it is false. An empty "and" is true, an empty "or" false.
 */
function combine(operator: "and" | "or", verdicts: Verdict[]): Verdict {
  const decisive = operator === "or";
  if (verdicts.includes(decisive)) return decisive;
  return verdicts.includes(undefined) ? undefined : !decisive;
}

export const findMembership = ({ segment_memberships }: Pick<Customer, "segment_memberships">, segmentId: number) =>
  segment_memberships?.find(({ segment_id }) => segment_id === segmentId);

function evaluateClause({ field, operator, values = [] }: CustomerFilterClause, customer: Customer): Verdict {
  // Without a membership record for the segment the answer is unknown, not false.
  if (field === "segment_id") return findMembership(customer, Number(values[0]))?.is_member;
  if (field === "customer_ids") return values.includes(customer.id);
  // Values are compared as the strings "true" and "false".
  if (field === "vip") return values.includes(String(customer.relationship_level === "vip"));
  const name = ([...CONTACT_FIELDS, "name", "relationship_level"] as const).find((known) => known === field);
  if (!name) return undefined;
  // An empty string counts as missing.
  if (operator === "exists") return Boolean(customer[name]);
  if ((operator ?? "is") !== "is") return undefined;
  // Ignores case. A customer without the field matches no value, which gives false rather than
  // undefined.
  return values.some((value) => String(value).toLowerCase() === customer[name]?.toLowerCase());
}

/** Whether a customer passes a list's filters, as far as the record can tell. */
export function evaluateFilters(filters: CustomerFilterGroup[] | undefined, customer: Customer): Verdict {
  function evaluate(clause: CustomerFilterClause): Verdict {
    const verdict = evaluateClause(clause, customer);
    // Negating an unknown verdict would turn it into true, so it stays undefined.
    return clause.negate && verdict !== undefined ? !verdict : verdict;
  }
  // Clauses are joined by "and" unless their group says otherwise, and the groups always by "and".
  // No filters at all let every customer pass.
  const groups = (filters ?? []).map(({ operator = "and", clauses }) => combine(operator, clauses.map(evaluate)));
  return combine("and", groups);
}

/**
 * Walks the tree of conditions recursively, with the same three-valued logic as the filters.
 */
export function evaluateSegmentNode(node: SegmentNode, customer: Customer): Verdict {
  switch (node.type) {
    case "and":
    case "or":
      return combine(
        node.type,
        node.nodes.map((child) => evaluateSegmentNode(child, customer)),
      );
    case "name_set":
      return Boolean(customer.name);
    case "email_set":
      return Boolean(customer.email);
    case "phone_number_set":
      return Boolean(customer.phone_number);
    case "customer_property_set":
      // Compares with undefined because false, 0 and an empty string are values too.
      return customer.customer_properties?.[node.customer_property_id] !== undefined;
    default:
      // Other node types can't be judged from the record.
      return undefined;
  }
}
