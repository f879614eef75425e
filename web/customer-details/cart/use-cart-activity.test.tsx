/*
 * Checks when a Shopify cart is shown as empty after an order. One order event is run through
 * `useCartOrderSuccess` with varying visit starts, both as part of the newest thread and of an
 * earlier one.
 */
import { MemoryRouter } from "react-router";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { useCartOrderSuccess } from "./use-cart-activity";

/**
 * Its time must be past when the tests run, since an order made after mounting shows the success
 * state first.
 */
const ORDER: SystemEvent = {
  id: "e1",
  type: "system",
  source: "cdp",
  subtype: "store_order_was_created",
  created_at: "2026-03-01T10:00:00Z",
  visibility: "agents",
  details: JSON.stringify({
    store: { uuid: "s1", platform: "shopify" },
    order: { id: "o1", order_number: "#1", total_price: 19, currency: "USD" },
  }),
};

// A visit from 09:50 on the same day includes the order at 10:00. One from the next day hides it
// only if the order's thread is an earlier one.
test.each([
  ["stays empty during the visit", "2026-03-01T09:50:00Z", true, true],
  ["is shown in the next visit's chat", "2026-03-02T09:50:00Z", true, false],
  ["stays empty in the same chat, as after a long checkout", "2026-03-02T09:50:00Z", false, true],
  ["stays empty without a visit", undefined, true, true],
])("after an order, the cart %s", async (_, visitStart, isOfEarlierThread, isEmpty) => {
  // The hook reads the location and so needs a router, whose default path lies outside the
  // customers section.
  const { result } = await renderHook(
    () => useCartOrderSuccess({ platform: "shopify", latestEvent: ORDER, isOfEarlierThread, visitStart }),
    { wrapper: MemoryRouter },
  );
  expect(result.current.shouldShowEmptyCart).toBe(isEmpty);
});
