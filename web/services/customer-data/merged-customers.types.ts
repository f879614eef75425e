import type { Customer, CustomerStatus, CustomerVisit } from "../agent-chat/customer.types";

export type SegmentMembership = NonNullable<Customer["segment_memberships"]>[number];

export interface MergedCustomerVisit
  extends Pick<CustomerVisit, "id" | "started_at" | "ended_at" | "ip" | "user_agent" | "geolocation"> {
  page_referrer?: string;
  pages?: { started_at?: string; url: string; title?: string }[];
}

/** A customer as the customer-data service sends them. Screens get a `Customer` from `normalizeMergedCustomer`. */
export interface MergedCustomer
  extends Pick<
    Customer,
    "statistics" | "orders" | "customer_properties" | "relationship_level" | "segment_memberships" | "opt_ins"
  > {
  customer_id?: string;
  monitoring?: Pick<
    Customer,
    "name" | "email" | "phone_number" | "suggested_email" | "suggested_phone_number" | "session_fields" | "created_at"
  > & {
    avatar_url?: string;
    online?: boolean;
    state?: CustomerStatus;
    current_group_ids?: number[];
    /** Oldest first. */
    visits?: MergedCustomerVisit[];
  };
  tickets?: Record<string, { ticket_id: string; created_at: string }>;
  chat?: { chat_id?: string; thread_id?: string };
}

export const CLAUSE_OPERATORS = ["exists", "is", "is_not", "contains", "not_contains", "gte", "lte", "range"] as const;

export const CUSTOMER_SORT_KEYS = [
  "name",
  "email",
  "phone_number",
  "country",
  "last_activity",
  "threads_count",
  "tickets_count",
  "visits_count",
  "orders_count",
] as const;
export type CustomerSortKey = (typeof CUSTOMER_SORT_KEYS)[number];

export interface CustomerFilterClause {
  field: string;
  operator?: (typeof CLAUSE_OPERATORS)[number];
  values?: (string | number)[];
  range?: { from?: string | number; to?: string | number };
  negate?: boolean;
}

/** A customer must match every group of a filter. */
export interface CustomerFilterGroup {
  /** "and" by default. */
  operator?: "and" | "or";
  clauses: CustomerFilterClause[];
}

export interface MergedCustomerCountArgs {
  filters?: CustomerFilterGroup[];
}

export interface MergedCustomerListArgs extends MergedCustomerCountArgs {
  query?: string;
  /** Missing or "1" for the first page. */
  page_id?: string;
  results_per_page?: number;
  sort?: Record<string, "asc" | "desc">;
}

export interface MergedCustomerListPage<Entry = Customer> {
  customers: Entry[];
  /** How many there are on all pages. */
  total: number;
  next_page_id?: string;
}

export interface MergedCustomerCount {
  count: number;
}

/** An order that followed a thread. Its payload is that of an order's sales event, and is not validated yet. */
export interface OrderAttribution {
  event_details?: { payload?: { store?: unknown; order?: unknown } };
  created_at: string;
}
