import { expect, it } from "vitest";
import { parseProductSource } from "./product-source";

it("knows the platforms whatever their case", () => {
  expect(["Shopify", "webflow", "squarespace", "", null].map(parseProductSource)).toEqual([
    "shopify",
    "webflow",
    null,
    null,
    null,
  ]);
});
