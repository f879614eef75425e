/*
 * Checks the detection of shopping opportunities from page views up to the aggregated counts.
 * `visitor` writes its pages to the real `customerPagesStore` and returns a matching customer, and
 * the tests then ask for results at a chosen number of seconds after `START`. The store is shared
 * by all tests, so each visitor needs an id of its own.
 */
import { expect, test } from "vitest";
import type { Customer } from "@/services/agent-chat/customer.types";
import { setManyCustomerData } from "@/services/agent-chat/customers/customers";
import { customerPagesStore } from "@/stores/customer-pages";
import { detectShoppingSignals, getCachedShoppingDetection } from "./detect-shopping-signals";
import { aggregateShoppingSignals } from "./use-customers-with-shopping-signals";
import { buildSignalCountsPayload } from "./use-signal-counts";

const START = Date.parse("2026-03-01T10:00:00Z");
const after = (seconds: number) => new Date(START + seconds * 1000).toISOString();
let count = 0;

/**
 * The host contains "help", so a pattern that saw more than the path would match on every page.
 */
const open = (id: string, path: string) =>
  customerPagesStore.getState().addPage(id, { url: `https://help.shop.example${path}` });

/**
 * `paths` is separated by spaces and opened from left to right, which makes the last one the
 * current page. A total of 0 gives a cart without items.
 */
function visitor(paths: string, { total = 0, currency = "USD", visits = 1 } = {}): Customer {
  const id = `visitor-${++count}`;
  for (const path of paths.split(" ")) open(id, path);
  const cart = { total, subtotal: total, currency, items: total ? [{ value: total, qty: 1 }] : [] };
  return {
    id,
    visit: { started_at: after(0) },
    statistics: { visits_count: visits },
    session_fields: [{ cca_platform: "shopify", cca_store_id: "store", cca_cart_content: JSON.stringify(cart) }],
  };
}

const detect = (customer: Customer, seconds: number, checkEcommerce = true) =>
  detectShoppingSignals(customer, { checkEcommerce, currentTimestamp: after(seconds) }).matchedOpportunities;

// Pairs of rows differ in one respect: 119 and 120 seconds show that a threshold includes its own
// value, and "/faq /" that leaving the page ends the match. "/Products/a/?size=2" repeats
// "/products/a" because case, closing slash and query are dropped. With "/" opened last, a
// repeated product still counts as browsing but no longer as comparing.
test.each([
  ["/?q=/help", 999, []],
  ["/faq", 119, []],
  ["/faq", 120, ["looking-for-help"]],
  ["/faq /", 120, []],
  ["/collections/a /collections/b", 0, []],
  ["/collections/a /collections/b /search", 0, ["browsing-products", "category-browsing"]],
  ["/collections/a /collections/b /collections/b/products/c", 0, ["browsing-products"]],
  ["/products/a /products/b /products/c /products/d", 0, ["browsing-products", "product-comparison"]],
  ["/products/a /Products/a/?size=2", 0, ["browsing-products", "product-comparison"]],
  ["/products/a /products/a /", 0, ["browsing-products"]],
  ["/products/a /products/b", 120, ["product-evaluation"]],
  ["/pricing /compare /size-guide", 59, []],
  ["/pricing /compare /size-guide", 60, ["evaluating-options"]],
  ["/reviews", 30, ["seeking-reassurance"]],
  ["/checkout", 30, ["conversion-hesitation"]],
])("the pages %s after %i seconds match %j", (paths, seconds, expected) => {
  // `toEqual` checks the order too, so expected ids must follow `shoppingOpportunityIds`.
  expect(detect(visitor(paths), seconds)).toEqual(expected);
});

test("a cart counts as abandoned for a returning visitor who didn't fill it in this visit", () => {
  const returning = { total: 10, visits: 2 };
  // The cases below each take away one condition: the store, the absence of product pages, the
  // earlier visit and being online.
  expect(detect(visitor("/ /cart", returning), 0)).toEqual(["returning-after-abandoning-cart"]);
  expect(detect(visitor("/ /cart", returning), 0, false)).toEqual([]);
  expect(detect(visitor("/products/a /cart", returning), 0)).toEqual([]);
  expect(detect(visitor("/ /cart", { total: 10 }), 0)).toEqual([]);
  expect(detect({ ...visitor("/ /cart", returning), online: false }, 0)).toEqual([]);
});

test("a result is reused until a time threshold, a page view or a change of the store's status", () => {
  const customer = visitor("/checkout");
  const at = (seconds: number, hasStore = true) =>
    getCachedShoppingDetection(customer, hasStore, after(seconds), START + seconds * 1000);
  // `toBe` compares identity and so proves reuse. The calls build on each other: the entry made at
  // 1 second lasts until 30, and the one made at 120 has no threshold ahead.
  expect(at(1)).toBe(at(29));
  expect(at(30).result.isBuyer).toBe(true);
  expect(at(120)).toBe(at(9999));
  expect(at(9999)).not.toBe(at(9999, false));
  open(customer.id, "/");
  expect(at(9999, false).result.isBuyer).toBe(false);
});

test("a buyer counts once for each opportunity and signal, and currencies are never added up", () => {
  const customers = [
    visitor("/checkout", { total: 100, visits: 2 }),
    visitor("/checkout", { total: 20 }),
    visitor("/checkout", { total: 10_000, currency: "JPY" }),
    visitor("/reviews"),
    visitor("/", { total: 7 }),
  ];
  // The aggregation gets only ids, so the records must be stored before it runs.
  setManyCustomerData(customers);
  const ids = [...customers.map(({ id }) => id), "unknown"];
  const state = aggregateShoppingSignals(ids, true, after(30));
  expect(aggregateShoppingSignals(ids, true, after(30))).toBe(state);
  // The visitor on "/" is no buyer, and the unknown id adds nothing.
  expect(state.buyerIds.size).toBe(4);
  // Two carts in USD outnumber the one in JPY, so checkout totals 100 + 20 = 120. The first
  // visitor's 100 counts for both opportunities that it matches.
  expect(Object.fromEntries(state.opportunityCartTotals)).toEqual({
    "returning-after-abandoning-cart": { totalValue: 100, currency: "USD" },
    "conversion-hesitation": { totalValue: 120, currency: "USD" },
    "seeking-reassurance": { totalValue: 0, currency: "USD" },
  });
  const payload = buildSignalCountsPayload(Object.fromEntries(state.opportunityCounts), state.signalCounts);
  // Ten signal keys and nine opportunities, including those with a count of zero.
  expect(Object.keys(payload)).toHaveLength(19);
  // Two rules share the 30-second key, yet each of the four buyers counts once. The visitor on "/"
  // stayed as long but isn't a buyer, or it would be five.
  expect(payload).toMatchObject({
    signal_page_visit_1: 4,
    signal_visit_time_30: 4,
    signal_visit_time_60: 0,
    sub_segment_conversion_hesitation: 3,
    sub_segment_looking_for_help: 0,
  });
});
