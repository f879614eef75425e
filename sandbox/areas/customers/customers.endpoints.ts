import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import { chatAction } from "../../services/quintaro";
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

export const endpoints = [
  chatAction("get_customer", {
    body: z.object({ id: z.string() }),
    response: wire<Customer>(),
    handle: ({ workspace, body: { id } }) =>
      describeCustomer(found(workspace.customers.get(id), "Customer"), findChatOfCustomer(workspace, id)),
  }),

  chatAction("update_customer", {
    body: customerChanges,
    response: wire<Customer>(),
    handle({ backend, workspace, body }) {
      const customer = found(workspace.customers.get(body.id), "Customer");
      changeCustomer(backend, customer, body);
      return describeCustomer(customer, findChatOfCustomer(workspace, customer.id));
    },
  }),
];
