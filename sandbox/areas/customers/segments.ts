/*
 * Decides which segments a customer belongs to and keeps the verdicts on the customer. There are
 * two ways in: withMemberships only fills in missing verdicts and tells nobody, while
 * updateSegments judges everything again and pushes a difference. Both walk the workspace's
 * current segments, so verdicts on deleted ones drop out.
 */
import { isEqual } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getLastActivity } from "@/services/agent-chat/customers/get-last-activity";
import { findMembership } from "@/services/customer-data/customer-filters";
import type { SegmentNode } from "@/services/customer-data/segments.types";
import type { Backend } from "../../core/backend";
import { daysAgo, type Workspace } from "../../core/workspace";

/**
 * Walks the rule recursively. Without any children, "and" holds for everybody and "or" for nobody.
 */
function meets(customer: Customer, node: SegmentNode): boolean {
  switch (node.type) {
    case "and":
      return node.nodes.every((child) => meets(customer, child));
    case "or":
      return node.nodes.some((child) => meets(customer, child));
    case "name_set":
      return Boolean(customer.name);
    case "email_set":
      return Boolean(customer.email);
    case "phone_number_set":
      return Boolean(customer.phone_number);
    case "customer_property_set":
      // The entry counts, not its value: a newsletter answer of false is set, too.
      return customer.customer_properties?.[node.customer_property_id] !== undefined;
    case "last_active_days_ago":
      // Compares timestamps as text, which works because ISO dates in the same form sort by time.
      return getLastActivity(customer) >= daysAgo(node.days);
  }
}

/**
 * Judges a customer by the segments that haven't judged them yet. A changed rule leaves the other verdicts alone until
 * the customer changes too.
 */
export function withMemberships({ segments }: Workspace, customer: Customer): Customer {
  // A new verdict is dated by the later of the rule's change and the customer's creation. For a
  // rule changed 120 days ago and a customer created 36 days ago, that is 36 days ago. A missing
  // date becomes an empty string, which sorts first.
  customer.segment_memberships = segments.map(
    ({ segment_id, definition, updated_at = "" }) =>
      findMembership(customer, segment_id) ?? {
        segment_id,
        is_member: meets(customer, definition),
        updated_at: [updated_at, customer.created_at ?? ""].sort()[1],
      },
  );
  return customer;
}

export function isInSegment(workspace: Workspace, customer: Customer, type: "lead" | "qualified_lead"): boolean {
  const segment = workspace.segments.find(({ segment_type }) => segment_type === type);
  return Boolean(segment && findMembership(withMemberships(workspace, customer), segment.segment_id)?.is_member);
}

/** Recomputes a customer's segments and pushes them if they changed. */
export function updateSegments({ workspace, pushes }: Backend, customer: Customer): void {
  const segment_memberships = workspace.segments.map(({ segment_id, definition }) => {
    const [known, is_member] = [findMembership(customer, segment_id), meets(customer, definition)];
    // An unchanged verdict keeps its object and date. With a fresh date, the comparison below
    // would find a difference every time.
    return known?.is_member === is_member ? known : { segment_id, is_member, updated_at: new Date().toISOString() };
  });
  // A customer without any recorded memberships differs from every list, so their first verdicts
  // are pushed as well.
  if (isEqual(segment_memberships, customer.segment_memberships)) return;
  customer.segment_memberships = segment_memberships;
  pushes.send("segment_memberships_updated", { customer_id: customer.id, segment_memberships });
}
