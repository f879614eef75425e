/*
 * Dresses the customer of an onboarding chat with fixed contact details, statistics and a visit,
 * and marks the session as a sample. The input is left unchanged, and the marker is added once
 * however often the result is decorated again.
 */
import type { Customer } from "../customer.types";

/** Marks the session of the fake customer used in onboarding. */
const SAMPLE_FIELD = "ruxo_sample_chat";

/**
 * Spread after the customer, so these replace the name and email it came with.
 */
const SAMPLE = { name: "Jamie Rivers", email: "jamie.rivers@customer.example" };

export const SAMPLE_STATISTICS = { visits_count: 3, threads_count: 1, tickets_count: 0, orders_count: 1 };

const SAMPLE_VISIT = {
  geolocation: {
    country: "United States",
    country_code: "US",
    region: "Massachusetts",
    city: "Boston",
    timezone: "America/New_York",
  },
  referrer: "https://search.example/",
  ip: "203.0.113.10",
  user_agent:
    "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/143.0.0.0 Safari/537.36",
};

const SAMPLE_PAGE = { url: "https://shop.example/products/garden-chair", title: "Garden chair" };

/** Adds a fake visit to the sample chat's customer, starting half a minute earlier. */
export function decorateSampleChatCustomer(customer: Customer, previous?: Customer): Customer {
  // An update without session fields keeps the previous ones and their marker. An empty list is
  // not missing, so it is kept as it is.
  const fields = customer.session_fields ?? previous?.session_fields ?? [];
  const isMarked = fields.some((field) => SAMPLE_FIELD in field);
  // An absent or unreadable start parses to NaN, which `||` turns into the current time. A chat
  // started at 12:00:00 gets a visit and a page opened at 11:59:30.
  const chatStart = Date.parse(customer.chats?.[0]?.last_thread_started_at ?? "") || Date.now();
  const startedAt = new Date(chatStart - 30_000).toISOString();
  return {
    ...customer,
    ...SAMPLE,
    session_fields: isMarked ? fields : [...fields, { [SAMPLE_FIELD]: "true" }],
    statistics: { ...customer.statistics, ...SAMPLE_STATISTICS },
    visit: { ...SAMPLE_VISIT, started_at: startedAt, last_pages: [{ ...SAMPLE_PAGE, opened_at: startedAt }] },
  };
}
