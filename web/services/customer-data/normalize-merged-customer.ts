/*
 * Turns a record of the customer-data service into the `Customer` that screens use. Shared fields
 * pass through, `monitoring` is flattened into the customer, and tickets and the chat become
 * arrays. The list of visits shrinks to the last one, which also carries the start of the visit
 * before it.
 */
import { cutName } from "@/foundation/format/ease-layout";
import type { Customer, CustomerVisit } from "../agent-chat/customer.types";
import type { MergedCustomer, MergedCustomerVisit } from "./merged-customers.types";

function toVisit(visits: MergedCustomerVisit[]): CustomerVisit | undefined {
  // Relies on visits being oldest first: starts of "1", "2" and "3" give "3" as current and "2" as
  // previous.
  const last = visits.at(-1);
  if (!last) return undefined;
  const { page_referrer, pages, ...visit } = last;
  const previous = visits.at(-2);
  return {
    ...visit,
    referrer: page_referrer,
    last_pages: (pages ?? []).map(({ started_at, url, title }) => ({ opened_at: started_at, url, title })),
    ...(previous && { previous_visit_started_at: previous.started_at }),
  };
}

/** A record without an id isn't a customer. */
export function normalizeMergedCustomer(record: MergedCustomer | null | undefined): Customer | undefined {
  if (!record?.customer_id) return undefined;
  const { customer_id, monitoring, tickets, chat, ...unchanged } = record;
  // The fields picked out here get another name or shape below; the rest of `monitoring` is spread
  // unchanged.
  const { avatar_url, current_group_ids, visits, ...contact } = monitoring ?? {};
  const visit = toVisit(visits ?? []);
  return {
    ...unchanged,
    ...contact,
    // Without a name, the record must not hide the one that the customer has given in a chat.
    ...(contact.name && { name: cutName(contact.name) }),
    id: customer_id,
    type: "customer",
    avatar: avatar_url,
    group_ids: current_group_ids,
    ...(visit && { visit }),
    tickets: Object.values(tickets ?? {}).map(({ ticket_id, created_at }) => ({ ticket_id, created_at })),
    chats: [{ chat_id: chat?.chat_id ?? "", thread_id: chat?.thread_id ?? "", last_thread_started_at: "" }],
  };
}
