/*
 * Works out which shopping opportunities a customer presents, from page views, time on the
 * website, number of visits and cart. `getCachedShoppingDetection` answers from a cache or calls
 * `detectShoppingSignals`, which condenses the customer into a `Visit`, tests each rule against it
 * and then combines the outcomes for each opportunity. Page views come from their own store and
 * not from the customer record, so the cache has to check them separately. Time matters too: an
 * entry lasts only until the next threshold of a visit-time rule.
 */
import type { Customer } from "@/services/agent-chat/customer.types";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import { type CustomerPages, customerPagesStore } from "@/stores/customer-pages";
import { EMPTY_CART_TOTAL, type OpportunityCartTotal } from "./cart-totals";
import { type ShoppingOpportunityId, shoppingOpportunityIds } from "./shopping-opportunities";
import {
  productComparisonPatterns,
  type ShoppingRule,
  type ShoppingSignalKey,
  shoppingOpportunityRules,
  type UrlPatterns,
} from "./shopping-rules";

/**
 * These are the same objects as in `shoppingOpportunityRules`, not copies. `isHeld` looks rules up
 * by identity and would find nothing in a list of clones.
 */
const RULES = Object.values(shoppingOpportunityRules).flatMap((groups) => groups.flatMap(({ rules }) => rules));

export interface ShoppingDetectionResult {
  isBuyer: boolean;
  /** The rules that hold for the customer. */
  signals: ShoppingRule[];
  /**
   * In the order of `shoppingOpportunityIds`.
   */
  matchedOpportunities: ShoppingOpportunityId[];
  /**
   * Without duplicates, but also with keys of rules whose opportunity doesn't match as a whole:
   * 119 seconds on a help page yield `signal_page_visit_1` and no opportunity.
   */
  matchedAnalyticsKeys: ShoppingSignalKey[];
}

export interface ShoppingDetectionEntry {
  /** Compared by identity. */
  pages: CustomerPages | undefined;
  ecommerceEnabled: boolean;
  detectedAt: number;
  /** When time alone can change the result. */
  expiresAt: number;
  result: ShoppingDetectionResult;
  /** Only for a buyer; `EMPTY_CART_TOTAL` itself for a cart without items. */
  cartInfo?: OpportunityCartTotal;
}

interface Visit {
  /** One for each page view, oldest first. */
  paths: string[];
  seconds: number;
  visitsCount: number;
  cartItems: number;
}

const readPages = ({ id }: Customer) => customerPagesStore.getState().getPages(id);

// Much faster than `new URL`, which counts for thousands of pages in one task.
const getPath = (url: string) =>
  (/^(?:\w+:\/\/[^/?#]*)?([^?#]*)/.exec(url)?.[1] ?? "").replace(/\/$/, "").toLowerCase();

/** NaN when it is unknown, which meets no threshold. */
const getVisitStart = (customer: Customer) =>
  Date.parse(customer.visit?.started_at ?? readPages(customer)?.startingPage.opened_at ?? "");

/**
 * The patterns must not have the `g` flag, with which `test` would remember its position from one
 * path to the next.
 */
const matches = (patterns: UrlPatterns, path: string) => patterns.some((pattern) => pattern.test(path));

function holds(rule: ShoppingRule, { paths, seconds, visitsCount, cartItems }: Visit): boolean {
  switch (rule.signal) {
    case "returning-after-abandoning-cart":
      // Earlier carts aren't recorded. One that is full before any product page was opened stems from an earlier visit.
      return visitsCount > 1 && cartItems > 0 && !paths.some((path) => matches(productComparisonPatterns, path));
    case "visits-more-than":
      return visitsCount >= rule.minVisits;
    case "cart-items-more-than":
      return cartItems >= rule.minCount;
    // Views are counted, not distinct pages, so opening one page three times meets a `minCount` of
    // 3.
    case "page-visit":
      if ("currentOnly" in rule) return matches(rule.patterns, paths.at(-1) ?? "");
      return paths.filter((path) => matches(rule.patterns, path)).length >= rule.minCount;
    case "page-visit-frequency":
      return paths.some(
        (path) => matches(rule.patterns, path) && paths.filter((other) => other === path).length >= rule.minRepeats,
      );
    case "visit-time":
      return seconds >= rule.minSeconds;
  }
}

export function detectShoppingSignals(
  customer: Customer,
  { checkEcommerce, currentTimestamp }: { checkEcommerce: boolean; currentTimestamp: string },
): ShoppingDetectionResult {
  // Only an explicit false counts as offline; a customer without the field is examined as usual.
  if (customer.online === false) {
    return { isBuyer: false, signals: [], matchedOpportunities: [], matchedAnalyticsKeys: [] };
  }
  const pages = readPages(customer);
  // The current page has to come last, since `currentOnly` rules look at the end of `paths`.
  const visit: Visit = {
    paths: pages ? [pages.startingPage, ...pages.lastPages].map(({ url }) => getPath(url)) : [],
    seconds: (Date.parse(currentTimestamp) - getVisitStart(customer)) / 1000,
    visitsCount: customer.statistics?.visits_count ?? 1,
    cartItems: checkEcommerce ? getCartContentFromCustomer(customer).itemsCount : 0,
  };
  const signals = RULES.filter((rule) => holds(rule, visit));
  const isHeld = (rule: ShoppingRule) => signals.includes(rule);
  const matchedOpportunities = shoppingOpportunityIds.filter((id) =>
    shoppingOpportunityRules[id].every(({ operator, rules }) =>
      operator === "AND" ? rules.every(isHeld) : rules.some(isHeld),
    ),
  );
  return {
    isBuyer: matchedOpportunities.length > 0,
    signals,
    matchedOpportunities,
    matchedAnalyticsKeys: [...new Set(signals.map(({ analyticsKey }) => analyticsKey))],
  };
}

const TIME_THRESHOLDS = RULES.flatMap((rule) => (rule.signal === "visit-time" ? rule.minSeconds * 1000 : []));

/**
 * Gives the first threshold still ahead. One second into a visit that is 30 seconds after its
 * start; at exactly 30 seconds that rule already holds, so it is 60. After 120 seconds, or with an
 * unknown start, nothing remains and the entry doesn't expire.
 */
function getExpiry(customer: Customer, now: number): number {
  const start = getVisitStart(customer);
  // The minimum of nothing is infinity.
  return Math.min(...TIME_THRESHOLDS.map((threshold) => start + threshold).filter((time) => time > now));
}

function getCartInfo(customer: Customer): OpportunityCartTotal {
  const { cart, itemsCount } = getCartContentFromCustomer(customer);
  return itemsCount > 0 ? { totalValue: cart.total, currency: cart.currency || "USD" } : EMPTY_CART_TOTAL;
}

/** Keyed by the record, which is replaced whenever the customer changes. */
const entries = new WeakMap<Customer, ShoppingDetectionEntry>();

/**
 * `currentTimestamp` and `now` must be the same moment, as the result is computed from the first
 * and its expiry from the second.
 */
export function getCachedShoppingDetection(
  customer: Customer,
  ecommerceEnabled: boolean,
  currentTimestamp: string,
  now: number,
): ShoppingDetectionEntry {
  const pages = readPages(customer);
  const cached = entries.get(customer);
  const hasSameInputs = cached && cached.pages === pages && cached.ecommerceEnabled === ecommerceEnabled;
  // A `now` before `detectedAt` also discards the entry, because the result may include a
  // threshold that hasn't been reached at that earlier time.
  if (hasSameInputs && cached.detectedAt <= now && now < cached.expiresAt) return cached;

  const result = detectShoppingSignals(customer, { checkEcommerce: ecommerceEnabled, currentTimestamp });
  const cartInfo = result.isBuyer ? getCartInfo(customer) : undefined;
  const entry = { pages, ecommerceEnabled, detectedAt: now, expiresAt: getExpiry(customer, now), result, cartInfo };
  entries.set(customer, entry);
  return entry;
}
