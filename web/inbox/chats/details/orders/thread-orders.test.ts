/*
 * Tests that reading orders survives malformed records, and how sales events are put into words.
 * The helpers build system events whose details are JSON strings, the form that the reading code
 * parses.
 */
import { expect, test, vi } from "vitest";
import { getSalesEventSummary } from "@/customer-details/sales-events/customer-activity";
import { logError } from "@/foundation/observability/log-error";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { getOrdersAfterChat, getOrdersDuringChat } from "./thread-orders";

// Without a factory Vitest mocks the whole module, so `logError` only records its calls, which the
// first test then compares.
vi.mock(import("@/foundation/observability/log-error"));

const created_at = "2026-01-01T10:00:00Z";
const store = { platform: "shopify", uuid: "s" };
/**
 * The price is a number here, while the resulting order holds it as text: 5 becomes "5".
 */
const toPayload = (id: string) => ({ store, order: { id, order_number: "#7", currency: "USD", total_price: 5 } });
const toEvent = (id: string, details: object, subtype = "store_order_was_created"): SystemEvent => ({
  id,
  created_at,
  subtype,
  type: "system",
  source: "cdp",
  visibility: "agents",
  details: JSON.stringify(details),
});

test("a malformed event or attribution is reported and hides no other order", () => {
  // The malformed event comes first, which proves that reading goes on after a failure.
  const events = [toEvent("bad", toPayload("gid://shopify/Order/1")), toEvent("good", toPayload("2"))];
  expect(getOrdersDuringChat({ chatId: "c", threadId: "t" }, events)).toMatchObject([
    { order_id: "2", total_price: "5" },
  ]);
  // The second payload lacks an order, hence the report with index 1.
  const attributions = [toPayload("3"), { store }].map((payload) => ({ event_details: { payload }, created_at }));
  expect(getOrdersAfterChat({ customerId: "u", threadId: "t" }, attributions)).toMatchObject([{ order_id: "3" }]);
  // Picks the third argument of each call. The whole list is compared, so an unexpected extra
  // report fails too.
  expect(vi.mocked(logError).mock.calls.map(([, , details]) => details?.extra)).toEqual([
    { chatId: "c", threadId: "t", eventId: "bad" },
    { customerId: "u", threadId: "t", attributionIndex: 1 },
  ]);
});

test("only a valid sales event has a summary", () => {
  const line = { total_price: 5, currency: "USD", quantity: 1, product: { id: "1", title: "Pot" } };
  const removal = (cart_lines: object[]) => toEvent("1", { store, cart_lines }, "store_product_removed_from_cart");
  // A single removed line is described by its product's title, two lines by their count.
  const events = [toEvent("1", toPayload("2")), removal([line]), removal([line, line]), removal([])];
  expect(events.map(getSalesEventSummary)).toEqual([
    "Order #7 placed.",
    "Removed Pot from cart.",
    "Removed 2 products from cart.",
    "",
  ]);
});
