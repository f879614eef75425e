/*
 * Turns short scripts about people into complete stored customers with a visit, viewed pages,
 * orders and statistics. What a script leaves open is derived from the name, so the same script
 * gives the same person each time, while all dates are counted back from the given now. Whether a
 * script has pages decides if the customer is online. The shop's address, cities, page titles and
 * browsers stand here as well, for others that make up visitors.
 */
import type { CustomerOrder, CustomerVisit } from "@/services/agent-chat/customer.types";
import { idFrom } from "../../../core/ids";
import type { Workspace } from "../../../core/workspace";

export const SHOP = "https://birchandbloom.example";

/**
 * The keys double as the city names in a visit's geolocation.
 */
export const CITIES = {
  Stockholm: { country: "Sweden", country_code: "SE", timezone: "Europe/Stockholm" },
  Berlin: { country: "Germany", country_code: "DE", timezone: "Europe/Berlin" },
  Lyon: { country: "France", country_code: "FR", timezone: "Europe/Paris" },
  Leeds: { country: "United Kingdom", country_code: "GB", timezone: "Europe/London" },
  Porto: { country: "Portugal", country_code: "PT", timezone: "Europe/Lisbon" },
  Denver: { country: "United States", country_code: "US", timezone: "America/Denver" },
  Toronto: { country: "Canada", country_code: "CA", timezone: "America/Toronto" },
  Osaka: { country: "Japan", country_code: "JP", timezone: "Asia/Tokyo" },
} as const;

export const PAGES = {
  "/": "Plants that arrive happy",
  "/plants": "All house plants",
  "/plants/monstera-deliciosa": "Monstera deliciosa",
  "/plants/olive-tree": "Olive tree, 120 cm",
  "/plants/pilea": "Pilea peperomioides",
  "/pots/terracotta": "Terracotta pots",
  "/care/yellow-leaves": "Why do leaves turn yellow?",
  "/shipping": "Shipping and returns",
  "/cart": "Your cart",
  "/checkout": "Checkout",
} as const;
/**
 * Taken from the keys, so a script that opens a page the shop doesn't have fails to compile.
 */
export type ShopPath = keyof typeof PAGES;

export const BROWSERS = [
  "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/143.0.0.0 Safari/537.36",
  "Mozilla/5.0 (iPhone; CPU iPhone OS 19_1 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/19.1 Mobile/15E148 Safari/604.1",
  "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/19.1 Safari/605.1.15",
  "Mozilla/5.0 (X11; Linux x86_64; rv:146.0) Gecko/20100101 Firefox/146.0",
];

export interface CustomerScript {
  /** What the id is made from, where names repeat. */
  key?: string;
  name: string;
  /** Absent for who hasn't left one. */
  email?: string;
  phone?: string;
  city: keyof typeof CITIES;
  /**
   * Counts as 1 if absent. The date of the first contact and the page views are derived from it.
   */
  visits?: number;
  /** What they looked at, the last page last; absent for who is offline. */
  pages?: ShopPath[];
  /** In dollars. */
  orders?: { daysAgo: number; total: number }[];
}

/** Returns a stable hash of the text, used to vary generated details. */
const getVariant = (text: string, count: number) =>
  [...text].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % count;

function createVisit(
  { name, city, visits = 1, pages = ["/"] }: CustomerScript,
  now: number,
  isOver: boolean,
): CustomerVisit {
  // A visit that is over ended between 1 and 20 hours before now, depending on the name. One that
  // goes on is measured up to now.
  const end = isOver ? now - (1 + getVariant(name, 20)) * 3_600_000 : now;
  // Three minutes for each page and up to four more. Pages open two and a half minutes apart, so
  // even the last one opens before the end. Yuna Mori's letters add up to 852, so her single page
  // makes a visit of 3 + 2 = 5 minutes.
  const start = end - (pages.length * 3 + getVariant(name, 5)) * 60_000;
  // Only who came more than once has a previous visit, four days before this one. The last part of
  // the IP address stays between 1 and 250.
  return {
    started_at: new Date(start).toISOString(),
    ended_at: isOver ? new Date(end).toISOString() : undefined,
    previous_visit_started_at: visits > 1 ? new Date(start - 4 * 86_400_000).toISOString() : undefined,
    ip: `203.0.113.${getVariant(name, 250) + 1}`,
    user_agent: BROWSERS[getVariant(name, BROWSERS.length)] ?? "",
    referrer: getVariant(name, 2) ? "https://search.example/?q=house+plants" : undefined,
    geolocation: { city, ...CITIES[city] },
    last_pages: pages.map((path, index) => ({
      url: SHOP + path,
      title: PAGES[path],
      opened_at: new Date(start + index * 150_000).toISOString(),
    })),
  };
}

function createOrder(name: string, daysAgo: number, total: number, now: number): CustomerOrder {
  // The number comes from the name and the total, not from the date, and the order's id comes from
  // the number. Two orders of one customer therefore need different totals. "Greta Holm 184" adds
  // up to 1120 and becomes #47120.
  const number = 47_000 + getVariant(`${name} ${total}`, 1000);
  return {
    store_platform: "shopify",
    store_uuid: idFrom("store shopify"),
    order_id: idFrom(`order ${number}`),
    order_number: `#${number}`,
    currency: "USD",
    total_price: total.toFixed(2),
    created_at: new Date(now - daysAgo * 86_400_000).toISOString(),
  };
}

export function createCustomer(workspace: Workspace, script: CustomerScript, now: number) {
  // Two scripts with the same name and no key get the same id, and the later one replaces the
  // earlier in the map.
  const id = idFrom(`customer ${script.key ?? script.name}`);
  const { name, email, visits = 1, orders = [] } = script;
  // Even an empty list of pages means online; only a missing one means offline.
  const isOnline = script.pages !== undefined;
  // The computed key stores the visit either as the current or as the last one, never as both, and
  // readers such as getIpAddress take whichever is there. The first contact lies nine days back
  // for each visit, so nine visits make 81 days.
  workspace.customers.set(id, {
    id,
    name,
    email,
    phone_number: script.phone,
    online: isOnline,
    created_at: new Date(now - visits * 9 * 86_400_000).toISOString(),
    [isOnline ? "visit" : "last_visit"]: createVisit(script, now, !isOnline),
    statistics: { visits_count: visits, page_views_count: visits * 4, orders_count: orders.length },
    orders: orders.map(({ daysAgo, total }) => createOrder(name, daysAgo, total, now)),
  });
  return { id, name, email };
}
