/*
 * Picks the customers for a list request: it filters, then searches, then sorts those held in the
 * workspace. Chats and tickets are indexed by customer first, and a table of readers built on that
 * index turns a field name into a customer's value, which filter clauses and sorting both use.
 * Segment membership and custom properties are looked up outside the table. A customer stays only
 * if every filter group and the search text accept it.
 */
import { groupBy } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { getLastActivity } from "@/services/agent-chat/customers/get-last-activity";
import { findMembership, getClausePropertyId } from "@/services/customer-data/customer-filters";
import type {
  CustomerFilterClause,
  CustomerFilterGroup,
  MergedCustomerListArgs,
} from "@/services/customer-data/merged-customers.types";
import type { Workspace } from "../../core/workspace";
import { findCustomer, getThreads } from "../chats/stored-chat";
import { withMemberships } from "./segments";

/** Looks up the chats and tickets of all customers at once, as a list of thousands needs. */
export function indexConversations({ chats, helpDesk }: Workspace) {
  // A Map keeps the last entry for a repeated key, so reversing the chats makes a customer's first
  // chat in the workspace's order win.
  const chatOf = new Map([...chats.values()].reverse().map((chat) => [findCustomer(chat)?.id, chat]));
  const ticketsOf = groupBy([...helpDesk.tickets.values()], ({ source }) => source.customerID ?? "");
  return { getChat: (id: string) => chatOf.get(id), getTickets: (id: string) => ticketsOf[id] ?? [] };
}
export type Conversations = ReturnType<typeof indexConversations>;

/**
 * Values may be text, numbers, booleans or missing, so the code that compares them converts them
 * first.
 */
type Reader = (customer: Customer) => unknown;

function createReaders({ getChat, getTickets }: Conversations): Record<string, Reader | undefined> {
  // Read once, so that all customers are measured against the same moment during one selection.
  const now = Date.now();
  return {
    customer_ids: ({ id }) => id,
    name: ({ name }) => name,
    email: ({ email }) => email,
    phone_number: ({ phone_number }) => phone_number,
    suggested_email: ({ suggested_email }) => suggested_email,
    suggested_phone_number: ({ suggested_phone_number }) => suggested_phone_number,
    relationship_level: ({ relationship_level }) => relationship_level,
    vip: ({ relationship_level }) => relationship_level === "vip",
    country: (customer) => getVisit(customer)?.geolocation?.country_code,
    city: (customer) => getVisit(customer)?.geolocation?.city,
    created_at: ({ created_at }) => created_at,
    last_activity: (customer) => getLastActivity(customer, now),
    // No chat counts as 0 rather than as no value. A clause such as "lte 5" therefore includes
    // customers who never chatted, whereas a missing value would fail it.
    threads_count({ id }) {
      const chat = getChat(id);
      return chat ? getThreads(chat).length : 0;
    },
    tickets_count: ({ id }) => getTickets(id).length,
    visits_count: ({ statistics }) => statistics?.visits_count ?? 0,
    orders_count: ({ statistics }) => statistics?.orders_count ?? 0,
  };
}

/**
 * Zero and false count as set; only undefined, null and empty text do not.
 */
const isSet = (value: unknown) => value !== undefined && value !== null && value !== "";
const toText = (value: unknown) => String(value ?? "").toLowerCase();

/** A date without a time counts as its noon, so that it falls on the same day in any time zone. */
const toNumber = (value: unknown) =>
  typeof value === "number" ? value : Date.parse(String(value).replace(/^\d{4}-\d\d-\d\d$/, "$&T12:00:00Z"));

/**
 * Tests one value against one clause, without regard to `negate`, which the caller applies. With
 * no values listed, "is" and "contains" fail, and their "not" forms pass.
 */
function matches({ operator = "is", values = [], range }: CustomerFilterClause, value: unknown): boolean {
  // Both bounds are inclusive and a missing one is open: a range from 2 to 5 accepts 2 and 5 but
  // not 6. An unset value is outside every range, and a date that can't be parsed becomes NaN,
  // which fails any comparison with a bound.
  const isWithin = (from: unknown, to?: unknown) =>
    isSet(value) &&
    (from === undefined || toNumber(value) >= toNumber(from)) &&
    (to === undefined || toNumber(value) <= toNumber(to));
  switch (operator) {
    case "exists":
      return isSet(value);
    case "is":
    case "is_not":
      // Comparing with `operator === "is"` flips the result for "is_not", so a customer without a
      // city passes "city is not Berlin".
      return values.map(toText).includes(toText(value)) === (operator === "is");
    case "contains":
    case "not_contains":
      return values.some((part) => toText(value).includes(toText(part))) === (operator === "contains");
    case "gte":
      return isWithin(values[0]);
    case "lte":
      return isWithin(undefined, values[0]);
    case "range":
      return isWithin(range?.from, range?.to);
  }
}

/**
 * Expects a query in lower case, as the customer's text is lowered too. Line breaks between the
 * fields keep a one-line query from matching the end of a name plus the start of an email.
 */
function matchesQuery(customer: Customer, query: string): boolean {
  const { name, email, phone_number, suggested_email, suggested_phone_number } = customer;
  const text = toText([name, email || suggested_email, phone_number || suggested_phone_number].join("\n"));
  // A phone number is stored without the spaces and brackets that people type.
  const digits = /^\+?[\d\s()-]+$/.test(query) && query.replace(/\D/g, "");
  // A query of "(020) 79" also looks for "02079". One of brackets alone leaves no digits, and is
  // kept from matching everybody.
  return text.includes(query) || (digits ? text.includes(digits) : false);
}

/**
 * One collator serves all comparisons, because creating one for each would be slow on a long list.
 */
const { compare } = new Intl.Collator("en");

/** Customers without a value come last in either direction. */
function sortCustomers(customers: Customer[], read: Reader, direction: "asc" | "desc"): Customer[] {
  const sign = direction === "asc" ? 1 : -1;
  // Each value is read once here, not again at every comparison of the sort.
  const entries = customers.map((customer) => ({ customer, value: read(customer) }));
  entries.sort(({ value: a }, { value: b }) => {
    // `sign` is left out on purpose: an unset `a` against a set `b` gives 1 - 0 = 1, which puts
    // `a` behind in both directions.
    if (!isSet(a) || !isSet(b)) return Number(isSet(b)) - Number(isSet(a));
    // Numbers are subtracted, since as text 10 would come before 9.
    return sign * (typeof a === "number" && typeof b === "number" ? a - b : compare(String(a), String(b)));
  });
  return entries.map(({ customer }) => customer);
}

/**
 * Without a sort, or with a key that has no reader, the customers keep the workspace's order. A
 * caller that selects repeatedly can pass its own index and save rebuilding it each time.
 */
export function selectCustomers(
  workspace: Workspace,
  { filters = [], query = "", sort = {} }: MergedCustomerListArgs,
  conversations = indexConversations(workspace),
): Customer[] {
  const readers = createReaders(conversations);
  function holds(clause: CustomerFilterClause, customer: Customer): boolean {
    // Membership is a yes or no for the first value; the clause's operator plays no part.
    if (clause.field === "segment_id") {
      return findMembership(withMemberships(workspace, customer), Number(clause.values?.[0]))?.is_member === true;
    }
    const propertyId = getClausePropertyId(clause);
    const value = propertyId ? customer.customer_properties?.[propertyId]?.value : readers[clause.field]?.(customer);
    return matches(clause, value);
  }
  // A group without clauses accepts everyone, unless its operator is "or", which then accepts no
  // one.
  const passes = ({ operator, clauses }: CustomerFilterGroup, customer: Customer) =>
    clauses[operator === "or" ? "some" : "every"]((clause) => holds(clause, customer) !== Boolean(clause.negate));

  const words = toText(query).trim();
  const selected = [...workspace.customers.values()].filter(
    (customer) => filters.every((group) => passes(group, customer)) && (!words || matchesQuery(customer, words)),
  );
  const [key = "", direction] = Object.entries(sort)[0] ?? [];
  // Filters compare the country's code, but the list is ordered by the `country` field.
  const read = key === "country" ? (customer: Customer) => getVisit(customer)?.geolocation?.country : readers[key];
  return read && direction ? sortCustomers(selected, read, direction) : selected;
}
