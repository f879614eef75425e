import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import { evaluateFilters } from "@/services/customer-data/customer-filters";
import type {
  CustomerFilterGroup,
  MergedCustomer,
  MergedCustomerCount,
  MergedCustomerListPage,
} from "@/services/customer-data/merged-customers.types";
import { wire } from "../../core/endpoint";
import { strings } from "../../core/schemas";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { findChatOfCustomer } from "../chats/customer-side";
import { describeCustomer } from "./describe-customer";
import { getLastActivity, withMemberships } from "./segments";

function toMergedCustomer(workspace: Workspace, stored: Customer): MergedCustomer {
  const customer = describeCustomer(withMemberships(workspace, stored), findChatOfCustomer(workspace, stored.id));
  const { id, type: _, avatar, group_ids, visit, last_visit, chats, statistics, tickets: __, ...fields } = customer;
  const { orders, customer_properties, relationship_level, segment_memberships, opt_ins, ...contact } = fields;
  const tickets = [...workspace.helpDesk.tickets.values()].filter(({ source }) => source.customerID === id);
  const countIn = (silo: string) => tickets.filter((ticket) => (ticket.silo ?? "tickets") === silo).length;
  const { referrer, last_pages, previous_visit_started_at: previous, ...lastVisit } = visit ?? last_visit ?? {};
  const pages = last_pages?.map(({ opened_at, ...page }) => ({ ...page, started_at: opened_at }));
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

const clause = z.object({
  field: z.string(),
  operator: z.enum(["exists", "is", "gte"]).optional(),
  values: strings.optional(),
  negate: z.boolean().optional(),
});
const filters = z.array(z.object({ operator: z.enum(["and", "or"]).optional(), clauses: z.array(clause) })).optional();

/** The page can't judge the last activity, so the service does. */
function passes(groups: CustomerFilterGroup[] = [], customer: Customer): boolean {
  return groups.every((group) => {
    const since = group.clauses.find(({ field }) => field === "last_activity")?.values?.[0];
    return since ? getLastActivity(customer) >= since : evaluateFilters([group], customer);
  });
}

const selectCustomers = (workspace: Workspace, groups: CustomerFilterGroup[] | undefined) =>
  [...workspace.customers.values()].filter((customer) => passes(groups, withMemberships(workspace, customer)));

export const endpoints = [
  ruxoApi.post("/cdp/v1/get_customer", {
    body: z.object({ customer_id: z.string() }),
    response: wire<MergedCustomer>(),
    handle: ({ workspace, body }) =>
      toMergedCustomer(workspace, found(workspace.customers.get(body.customer_id), "Customer")),
  }),

  ruxoApi.post("/cdp/v1/list_customers", {
    body: z.object({
      filters,
      query: z.string().default(""),
      page_id: z
        .string()
        .regex(/^[1-9]\d*$/)
        .default("1"),
      results_per_page: z.int().min(1).max(100).default(50),
    }),
    response: wire<MergedCustomerListPage<MergedCustomer>>(),
    handle({ workspace, body }) {
      const query = body.query.trim().toLowerCase();
      const matches = selectCustomers(workspace, body.filters).filter(({ name, email, phone_number }) =>
        [name, email, phone_number].join(" ").toLowerCase().includes(query),
      );
      const page = Number(body.page_id);
      const end = page * body.results_per_page;
      return {
        customers: matches.slice(end - body.results_per_page, end).map((match) => toMergedCustomer(workspace, match)),
        total: matches.length,
        next_page_id: end < matches.length ? String(page + 1) : undefined,
      };
    },
  }),

  ruxoApi.post("/cdp/v1/count_customers", {
    body: z.object({ filters }),
    response: wire<MergedCustomerCount>(),
    handle: ({ workspace, body }) => ({ count: selectCustomers(workspace, body.filters).length }),
  }),

  ruxoApi.post("/cdp/v1/get_has_sales_events", {
    response: wire<{ has_sales_events: boolean }>(),
    handle: ({ workspace }) => ({
      has_sales_events: [...workspace.customers.values()].some(({ orders }) => orders?.length),
    }),
  }),
];
