import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import { type HandlerContext, wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import { authenticateChatAgent, chatAction, getActionPaths, quintaroAccountApi } from "../../services/quintaro";
import { findChatOfCustomer } from "../chats/customer-side";
import { changeCustomer } from "./change-customer";
import { describeCustomer } from "./describe-customer";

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

const customerUpdate = {
  body: customerChanges,
  response: wire<Customer>(),
  handle({ backend, workspace, body }: HandlerContext & { body: z.output<typeof customerChanges> }): Customer {
    const customer = found(workspace.customers.get(body.id), "Customer");
    changeCustomer(backend, customer, body);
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
    // Customers have tickets, too, so over HTTP it also serves those who work on nothing else.
    ...quintaroAccountApi.post(getActionPaths("agent", "update_customer"), {
      ...customerUpdate,
      authorize({ backend, workspace, account, token }) {
        const hasTickets = workspace.helpDesk.records.agents.some(({ ID }) => ID === account.account_id);
        if (!hasTickets) authenticateChatAgent(backend, token);
      },
    }),
  },
];
