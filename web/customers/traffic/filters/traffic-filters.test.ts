/*
 * Runs URL queries through parsing, matching and serializing together, against two made-up
 * customers and one id that has no record. The list helper does the round from query to matching
 * ids, and most expectations are the ids it returns, joined by spaces. The remaining tests cover
 * the link from a customer's card, the Or operator, and parameters that have to be ignored.
 */
import { expect, test, vi } from "vitest";
import { getOngoingChatsPath } from "@/foundation/paths/customer-paths";
import type { Customer } from "@/services/agent-chat/customer.types";
import { setManyCustomerData } from "@/services/agent-chat/customers/customers";
import { filterTrafficCustomers } from "./match-traffic-filter";
import { parseTrafficFiltersUrl, serializeTrafficFilters } from "./traffic-filters-url";

// Vitest hoists this call above the imports, so the modules under test already get the fixed
// address when they load.
vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({
  getCurrentAgentEmail: () => "me@shop.example",
}));

const IPHONE = "Mozilla/5.0 (iPhone; CPU iPhone OS 19_1 like Mac OS X) Version/19.1 Mobile/15E148 Safari/604.1";

/**
 * Ada has nearly all the fields that the filters read, while Bo has few, so that each case also
 * shows how a missing value is treated. Ada's two pages are on different hosts to tell the first
 * page from the last.
 */
const CUSTOMERS: Customer[] = [
  {
    id: "ada",
    name: "Ada",
    email: "ada@north.example",
    group_ids: [1, 2],
    relationship_level: "vip",
    statistics: { visits_count: 5 },
    customer_properties: {
      plan: { value: "a,b" },
      seats: { value: -3 },
      paid: { value: false },
      since: { value: "2026-03-10T00:00:00Z" },
    },
    visit: {
      ip: "10.0.0.1",
      user_agent: IPHONE,
      referrer: "https://search.example/?q=x",
      geolocation: { country_code: "SE" },
      last_pages: [{ url: "https://shop.example/" }, { url: "https://pay.example/", title: "Checkout" }],
    },
  },
  { id: "bo", suggested_email: "bo@north.example", state: "invited", statistics: { visits_count: 1 } },
];

const parse = (query: string) => parseTrafficFiltersUrl(new URLSearchParams(query));

function list(query: string): string {
  // The customers go into the cache first, because passesFilters reads them from there. The id
  // "uncached" is left without a record on purpose.
  setManyCustomerData(CUSTOMERS);
  const { filters, operator } = parse(query);
  const values = filters.map(({ value }) => value);
  return filterTrafficCustomers(["ada", "bo", "uncached"], values, operator).join(" ");
}

/**
 * Each row holds a query and the ids it should list. In "+ADA" the plus decodes to a space, which
 * checks trimming along with case, and "a%252Cb" is decoded twice to reach the value "a,b".
 */
const CASES = [
  ["activity__is=invited,queued", "bo"],
  ["team__is=2", "ada"],
  ["team__is-not=2", "bo"],
  ["country__is-not=SE", "bo"],
  ["website__is=shop.example", "ada"],
  ["website__is=pay.example", ""],
  ["name__is-exactly=+ADA", "ada"],
  ["email__has-any-value=true", "ada"],
  ["came-from__does-not-contain=search", "bo"],
  ["last-page-title__contains=check", "ada"],
  ["total-visits__is-between=1-5", "ada bo"],
  ["total-visits__is-between=2", "ada"],
  ["total-visits__is-at-least=1&total-visits__is-at-least=5", "ada"],
  ["total-orders__is-at-most=0", "ada bo"],
  ["ip-address__exclude=10.0.0.1", "bo"],
  ["ip-address__exclude-my-ip=10.0.0.1&ip-address__agentIp=10.0.0.1", "bo"],
  ["returning-customer__is=no", "bo"],
  ["vip__is=yes", "ada"],
  ["device__is=mobile", "ada"],
  ["suggested-email=true&email__contains=north", "bo"],
  ["customer-field__plan__list__is=a%252Cb", "ada"],
  ["customer-field__seats__number__is-between=-5~0", "ada"],
  ["customer-field__paid__bool__is=no", "ada"],
  ["customer-field__since__date__is-between=2026-03-10T00:00:00Z~", "ada"],
  ["customer-field__since__date__is-between=~2026-03-09T23:59:59Z", ""],
];

test.each(CASES)("%s lists '%s', and is written back as it was read", (query, expected) => {
  expect(list(query)).toBe(expected);
  const { filters, operator } = parse(query);
  // Both sides are compared as decoded pairs, in order, so differences in escaping don't matter.
  // "operator=and" is added because the serializer writes it whenever there is a filter.
  expect([...serializeTrafficFilters(filters, operator)]).toEqual([...new URLSearchParams(`${query}&operator=and`)]);
});

test("a customer's card links to their chats by e-mail address", () => {
  const path = getOngoingChatsPath({ id: "ada", email: "ada@north.example" });
  // Only the part after "?" is a filter query. Without an e-mail address, as for Bo, the path
  // leads to the chat itself.
  expect(list(path.split("?")[1] ?? "")).toBe("ada");
  expect(getOngoingChatsPath({ id: "bo" })).toBe("/customers/real-time/chatting/bo");
});

test("under Or one match is enough, and an e-mail filter means the confirmed address", () => {
  expect(list("vip__is=yes&activity__is=invited&operator=or")).toBe("ada bo");
  // Bo's suggested address does contain "bo@", but Or doesn't put it in place of the missing one,
  // so only Ada is listed, for being VIP.
  expect(list("email__contains=bo@&vip__is=yes&operator=or")).toBe("ada");
  // With no filters even the id without a record is listed, since the cache isn't consulted.
  expect(list("operator=or")).toBe("ada bo uncached");
});

// The rows fail at different steps: an unreadable number, an operator of another category, an
// empty text, a malformed escape, an incomplete range, and an agent address that comes before its
// filter.
test.each([
  "total-visits__is-exactly=many",
  "total-visits__contains=1",
  "name__contains=",
  "customer-field__plan__list__is=%25E0",
  "customer-field__seats__number__is-between=1",
  "customer-field__since__date__is-between=~",
  "ip-address__agentIp=10.0.0.1&ip-address__exclude-my-ip=10.0.0.1",
  "suggested-email=false",
  "constructor__is=x",
])("%s adds no filter and leaves the others", (query) => {
  // The valid VIP parameter comes after the bad one, so finding it alone shows that parsing went
  // on.
  expect(parse(`${query}&vip__is=yes`).filters.map(({ value }) => value.filterType)).toEqual(["VIP"]);
});
