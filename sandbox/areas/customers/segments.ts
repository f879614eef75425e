import { isEqual } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { SegmentNode } from "@/services/customer-data/segments.types";
import type { Backend } from "../../core/backend";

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
      return customer.customer_properties?.[node.customer_property_id] !== undefined;
  }
}

/** Recomputes a customer's segments and pushes them if they changed. */
export function updateSegments({ workspace, pushes }: Backend, customer: Customer): void {
  const segment_memberships = workspace.segments.map(({ segment_id, definition }) => ({
    segment_id,
    is_member: meets(customer, definition),
  }));
  if (isEqual(segment_memberships, customer.segment_memberships)) return;
  customer.segment_memberships = segment_memberships;
  pushes.send("segment_memberships_updated", { customer_id: customer.id, segment_memberships });
}
