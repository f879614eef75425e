/*
 * Shows, changes and bans customers, who are looked up by id in the workspace. A change goes to
 * the stored customer first, then to the chat's record of them, then out as a push, and last to
 * the segments.
 */
import type { Customer } from "@/services/agent-chat/customer.types";
import { type Fields, getNumber, getObject, getOptionalText, getText } from "../../../fields";
import { notFound } from "../../../service-error";
import { banCustomer } from "../../../workspace/bans";
import { findChatOfCustomer } from "../../../workspace/customer-side";
import { describeCustomer } from "../../../workspace/describe-customer";
import { updateSegments } from "../../../workspace/segments";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";
import { takeChanges } from "../configuration/take-changes";

const CHANGEABLE = [
  "name",
  "email",
  "phone_number",
  "avatar",
  "relationship_level",
  "customer_properties",
  "session_fields",
] as const;

export function createCustomerActions(state: State): Actions {
  function findCustomer(body: Fields): Customer {
    const customer = state.workspace.customers.get(getText(body, "id"));
    if (!customer) throw notFound("Customer");
    return customer;
  }
  // The description also draws on the customer's chat, so it is built anew for each answer.
  const describe = (customer: Customer) => describeCustomer(customer, findChatOfCustomer(state.workspace, customer.id));

  return {
    get_customer: (body) => describe(findCustomer(body)),

    update_customer(body) {
      const customer = findCustomer(body);
      const changes = takeChanges<Customer>(body, CHANGEABLE);
      // Called only to check the type; the values are dropped. This must come before the
      // assignment, so that a bad name or email leaves the customer unchanged.
      getOptionalText(body, "name");
      getOptionalText(body, "email");
      Object.assign(customer, changes);
      const chat = findChatOfCustomer(state.workspace, customer.id);
      const user = chat?.users.find(({ id }) => id === customer.id);
      // The chat's user has a name and email of its own, which would otherwise keep the old
      // values.
      if (user) Object.assign(user, { name: customer.name, email: customer.email });
      // Only the changed fields are pushed, with the id to tell whose they are.
      state.pushes.send("customer_updated", { ...changes, id: customer.id });
      // Has to follow the assignment, so that segments are judged by the new values.
      updateSegments(state, customer);
      return describe(customer);
    },

    ban_customer(body, { agent }) {
      banCustomer(state, {
        customerId: findCustomer(body).id,
        days: getNumber(getObject(body, "ban"), "days"),
        agentId: agent.id,
      });
    },
  };
}
