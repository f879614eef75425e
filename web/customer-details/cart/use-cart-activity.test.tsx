import { MemoryRouter } from "react-router";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { useCartOrderSuccess } from "./use-cart-activity";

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

test.each([
  ["2026-03-01T09:50:00Z", true],
  ["2026-03-02T09:50:00Z", false],
  [undefined, true],
])("an order empties the cart of the visit in which it was placed: from %s %s", async (visitStart, isEmpty) => {
  const { result } = await renderHook(
    () => useCartOrderSuccess({ platform: "shopify", latestEvent: ORDER, visitStart }),
    { wrapper: MemoryRouter },
  );
  expect(result.current.shouldShowEmptyCart).toBe(isEmpty);
});
