import { pick } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import { mergeCustomerProperties } from "@/services/agent-chat/customers/merge-customer";
import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import type { Backend } from "../../core/backend";
import { findChatOfCustomer } from "../chats/stored-chat";
import { startTicketSkills } from "../workflows/run-triggered-skills";
import { isInSegment, updateSegments } from "./segments";

/** A change that qualifies a lead starts the skills that wait for it; a changed rule doesn't. */
function withLeadSkills(backend: Backend, customer: Customer, change: () => void): void {
  const isQualified = () => isInSegment(backend.workspace, customer, "qualified_lead");
  const wasQualified = isQualified();
  change();
  updateSegments(backend, customer);
  if (!wasQualified && isQualified())
    startTicketSkills(backend, WorkflowTriggerKey.LeadQualified, { customer, text: "" });
}

/** Changes a customer, in their chat too, and notifies the agents. */
export function changeCustomer(backend: Backend, customer: Customer, changes: Partial<Customer>): void {
  if (Object.keys(changes).length === 0) return;
  withLeadSkills(backend, customer, () => {
    Object.assign(customer, changes);
    const user = findChatOfCustomer(backend.workspace, customer.id)?.users.find(({ id }) => id === customer.id);
    if (user) Object.assign(user, pick(customer, ["name", "email", "relationship_level"]));
    backend.pushes.send("customer_updated", { id: customer.id, ...changes });
  });
}

/** Sets customer fields by their ids, and notifies the agents. Null clears a field. */
export function setCustomerFields(
  backend: Backend,
  customer: Customer,
  properties: Parameters<typeof mergeCustomerProperties>[1],
): void {
  withLeadSkills(backend, customer, () => {
    Object.assign(customer, mergeCustomerProperties(customer, properties));
    backend.pushes.send("customer_properties_values_updated", { customer_id: customer.id, properties });
  });
}
