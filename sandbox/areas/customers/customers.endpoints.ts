/*
 * Reads and updates a single customer. Both actions answer with the output of `describeCustomer`,
 * so the caller gets the record together with what the chat adds. Updating is offered through the
 * chat action and the account API, which share one body schema and handler.
 */
import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import { type HandlerContext, wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import { chatAction, getActionPaths, quintaroAccountApi } from "../../services/quintaro";
import { findChatOfCustomer } from "../chats/stored-chat";
import { changeCustomer } from "./change-customer";
import { describeCustomer } from "./describe-customer";
import { requireCustomerAccess } from "./require-customer-access";

/**
 * Unknown keys are rejected rather than ignored. Suggested contact details can only be cleared, as
 * null is their one valid value. `id` is added after `partial`, which keeps it required while the
 * rest is optional.
 */
const customerChanges = z
  .strictObject({
    name: z.string(),
    email: z.string(),
    phone_number: z.string(),
    suggested_email: z.null(),
    suggested_phone_number: z.null(),
    avatar: z.string(),
    relationship_level: z.string().nullable(),
    customer_properties: z.record(z.string(), z.object({ value: z.unknown() })),
    session_fields: z.array(z.record(z.string(), z.string())),
  })
  .partial()
  .extend({ id: z.string() });

/**
 * Shared by both routes, so a change here affects each of them.
 */
const customerUpdate = {
  body: customerChanges,
  response: wire<Customer>(),
  handle({ backend, workspace, body }: HandlerContext & { body: z.output<typeof customerChanges> }): Customer {
    const customer = found(workspace.customers.get(body.id), "Customer");
    changeCustomer(backend, customer, body);
    // Described after the change, so the answer shows the new values.
    return describeCustomer(customer, findChatOfCustomer(workspace, customer.id));
  },
};

export const endpoints = [
  chatAction("get_customer", {
    body: z.object({ id: z.string() }),
    response: wire<Customer>(),
    handle: ({ workspace, body: { id } }) =>
      describeCustomer(found(workspace.customers.get(id), "Customer"), findChatOfCustomer(workspace, id)),
  }),

  {
    ...chatAction("update_customer", customerUpdate),
    ...quintaroAccountApi.post(getActionPaths("agent", "update_customer"), {
      ...customerUpdate,
      authorize: requireCustomerAccess,
    }),
  },
];
