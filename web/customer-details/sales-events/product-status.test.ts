/*
 * Tests the status of an offered product, the recognition of its buttons and the matching of cart
 * events by time and product id. `offer` sets who pressed each button, so that a customer's
 * presses can be told from an agent's.
 */
import { expect, test } from "vitest";
import type { ChatEvent, RichMessageElement } from "@/services/agent-chat/chat.types";
import { addedToCartEventsSince, getProductCardStatus, getProductUrl } from "./product-status";

const getProductLabel = (...input: Parameters<typeof getProductCardStatus>) => getProductCardStatus(...input)?.value;

const ID = "#8b2f7a1c-3d4e-4f5a-9b6c-7d8e9f0a1b2c";

function offer(viewedBy: string[], addedBy: string[], suffix = ""): RichMessageElement {
  return {
    buttons: [
      { text: "View", postback_id: `view_product${suffix}`, value: "https://shop.example/pot", user_ids: viewedBy },
      { text: "Add", postback_id: `add_to_cart${suffix}`, user_ids: addedBy },
    ],
  };
}

test("shows what the customer did with a product, whatever the agent did", () => {
  expect(getProductLabel(offer(["ann"], ["ann"]), "ann")).toBe("Added");
  expect(getProductLabel(offer(["ann"], [], ID), "ann")).toBe("Viewed");
  expect(getProductLabel(offer(["agent"], ["agent"]), "ann")).toBeUndefined();
});

test("knows the product's button with and without an id of its own", () => {
  expect(getProductUrl(offer([], [], ID))).toBe("https://shop.example/pot");
  // Anything other than `#` and a UUID after the name makes it a different button, so no URL is
  // found.
  expect(getProductUrl(offer([], [], "_later"))).toBeUndefined();
});

test("a product counts as added when a later cart event names it, by its plain or its global id", () => {
  const card = { ...offer(["ann"], []), ecommerce: { product_id: "gid://shopify/Product/987" } };
  const event = {
    id: "1",
    type: "system",
    source: "cdp",
    subtype: "store_product_added_to_cart",
    visibility: "agents",
  } as const;
  // The first event names product 987 by its plain id. The second names 87, which must not match
  // 987 although it ends in the same digits, and has a null line that must be skipped.
  const events: ChatEvent[] = [
    { ...event, created_at: "2026-01-01T10:00:00Z", details: '{"cart_lines":[{"product":{"id":"987"}}]}' },
    { ...event, created_at: "2026-01-01T12:00:00Z", details: '{"cart_lines":[null,{"product":{"id":"87"}}]}' },
  ];
  // The start time is inclusive, so the event at exactly 10:00 counts. From 11:00 only product 87
  // is left, and the customer's view decides.
  expect(getProductLabel(card, "ann", addedToCartEventsSince(events, "2026-01-01T10:00:00Z"))).toBe("Added");
  expect(getProductLabel(card, "ann", addedToCartEventsSince(events, "2026-01-01T11:00:00Z"))).toBe("Viewed");
});
