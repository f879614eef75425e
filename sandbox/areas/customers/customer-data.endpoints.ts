/*
 * Serves customer records in the merged form, one at a time or as a filtered, sorted page, and
 * counts them. `selectCustomers` picks the matches and `toMergedCustomer` reshapes each stored
 * customer, using the chats and tickets that `indexConversations` has gathered. Nothing here
 * changes the workspace.
 */
import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import {
  CLAUSE_OPERATORS,
  CUSTOMER_SORT_KEYS,
  type MergedCustomer,
  type MergedCustomerCount,
  type MergedCustomerListPage,
} from "@/services/customer-data/merged-customers.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { describeCustomer } from "./describe-customer";
import { requireCustomerAccess } from "./require-customer-access";
import { withMemberships } from "./segments";
import { type Conversations, indexConversations, selectCustomers } from "./select-customers";

/**
 * Regroups a customer: contact details and visits go under `monitoring`, ticket counts under
 * `statistics`, and orders, properties and segments stay at the top level.
 */
function toMergedCustomer(
  workspace: Workspace,
  stored: Customer,
  { getChat, getTickets }: Conversations,
): MergedCustomer {
  // Memberships and chat details are added first, so the fields taken apart below include them.
  const customer = describeCustomer(withMemberships(workspace, stored), getChat(stored.id));
  // `type` and `tickets` are taken out only to drop them; the result gets its tickets from the
  // index instead.
  const { id, type: _, avatar, group_ids, visit, last_visit, chats, statistics, tickets: __, ...fields } = customer;
  // Whatever isn't named in these two lines ends up in `contact`, and so in `monitoring`. A new
  // customer field appears there unless it is picked out here.
  const { orders, customer_properties, relationship_level, segment_memberships, opt_ins, ...contact } = fields;
  const tickets = getTickets(id);
  // A ticket without a silo counts as one in the inbox.
  const countIn = (silo: string) => tickets.filter((ticket) => (ticket.silo ?? "tickets") === silo).length;
  // The current visit wins over the last one.
  const { referrer, last_pages, previous_visit_started_at: previous, ...lastVisit } = visit ?? last_visit ?? {};
  const pages = last_pages?.map(({ opened_at, ...page }) => ({ ...page, started_at: opened_at }));
  // The older visit comes first, known only by its start. Without a previous start, the list holds
  // a single visit.
  const visits = [...(previous ? [{ started_at: previous }] : []), { ...lastVisit, page_referrer: referrer, pages }];
  return {
    customer_id: id,
    monitoring: {
      ...contact,
      avatar_url: avatar,
      current_group_ids: group_ids,
      visits: visit || last_visit ? visits : [],
    },
    statistics: {
      ...statistics,
      tickets_count: tickets.length,
      tickets_inbox_count: countIn("tickets"),
      tickets_archive_count: countIn("archive"),
      tickets_spam_count: countIn("spam"),
      tickets_trash_count: countIn("trash"),
    },
    tickets: Object.fromEntries(tickets.map(({ ID, createdAt }) => [ID, { ticket_id: ID, created_at: createdAt }])),
    chat: chats?.[0],
    ...{ orders, customer_properties, segment_memberships, opt_ins },
    relationship_level: relationship_level ?? null,
  };
}

/**
 * Also used for both ends of a range.
 */
const value = z.union([z.string(), z.number()]);
/**
 * Only the field name is required. A range may be open at either end, as `partial` makes `from`
 * and `to` optional.
 */
const clause = z.object({
  field: z.string(),
  operator: z.enum(CLAUSE_OPERATORS).optional(),
  values: z.array(value).optional(),
  range: z.object({ from: value, to: value }).partial().optional(),
  negate: z.boolean().optional(),
});
const filters = z.array(z.object({ operator: z.enum(["and", "or"]).optional(), clauses: z.array(clause) })).optional();

export const endpoints = [
  ruxoApi.post("/cdp/v1/get_customer", {
    authorize: requireCustomerAccess,
    body: z.object({ customer_id: z.string() }),
    response: wire<MergedCustomer>(),
    handle: ({ workspace, body }) =>
      toMergedCustomer(
        workspace,
        found(workspace.customers.get(body.customer_id), "Customer"),
        indexConversations(workspace),
      ),
  }),

  ruxoApi.post("/cdp/v1/list_customers", {
    authorize: requireCustomerAccess,
    body: z.object({
      filters,
      query: z.string().default(""),
      sort: z.partialRecord(z.enum(CUSTOMER_SORT_KEYS), z.enum(["asc", "desc"])).optional(),
      page_id: z
        .string()
        .regex(/^[1-9]\d*$/)
        .default("1"),
      results_per_page: z.int().min(1).max(100).default(50),
    }),
    response: wire<MergedCustomerListPage<MergedCustomer>>(),
    handle({ workspace, body }) {
      // Built once and shared by the selection and every row, instead of once per customer.
      const conversations = indexConversations(workspace);
      const matches = selectCustomers(workspace, body, conversations);
      // The pattern on `page_id` admits only digits without a leading zero, so this is at least 1.
      const page = Number(body.page_id);
      // With 120 matches and 50 per page, page 2 covers positions 50 to 99 and names "3" as the
      // next. Page 3 ends at 150, beyond the total, so it holds the last 20 and names no next
      // page. A page past the end is empty, but still reports the total.
      const end = page * body.results_per_page;
      return {
        customers: matches
          .slice(end - body.results_per_page, end)
          .map((match) => toMergedCustomer(workspace, match, conversations)),
        total: matches.length,
        next_page_id: end < matches.length ? String(page + 1) : undefined,
      };
    },
  }),

  ruxoApi.post("/cdp/v1/count_customers", {
    authorize: requireCustomerAccess,
    body: z.object({ filters }),
    response: wire<MergedCustomerCount>(),
    // Takes the same filters as the list, but no query, so the two totals can differ when a list
    // request has one.
    handle: ({ workspace, body }) => ({ count: selectCustomers(workspace, body).length }),
  }),

  ruxoApi.post("/cdp/v1/get_has_sales_events", {
    response: wire<{ has_sales_events: boolean }>(),
    // An empty list of orders doesn't count; one customer with an order is enough.
    handle: ({ workspace }) => ({
      has_sales_events: [...workspace.customers.values()].some(({ orders }) => orders?.length),
    }),
  }),
];
