import { expect, test } from "vitest";
import type { RichMessageElement } from "@/services/agent-chat/chat.types";
import { getProductLabel, getProductUrl } from "./product-buttons";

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
  expect(getProductUrl(offer([], [], "_later"))).toBeUndefined();
});
