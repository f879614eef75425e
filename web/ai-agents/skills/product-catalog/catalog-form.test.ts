/*
 * Checks the pure rules behind the catalog form: which values it opens with, when the chosen
 * source is filled in well enough, and which feed operation a save leads to. The tables share one
 * feed and one saved state, and a row overrides just the fields that its case is about.
 */
import { expect, test } from "vitest";
import { CatalogSource, isSourceSetUp, NEW_STORE, toCatalogValues } from "./catalog-form";
import { getFeedStep } from "./feed-step";

const feed = { url: "https://shop.example/products.xml", is_active: true, import_status: "done" } as const;
const saved = {
  slug: "shopify-sales-advisor",
  enabled: true,
  label: "",
  feed: null,
  stores: ["shop.example"],
} as const;

test.each([
  ["nothing saved", {}, { source: "shopify", channel: "", newStoreUrl: "" }],
  ["a known store", { label: "https://shop.example" }, { channel: "shop.example", newStoreUrl: "" }],
  [
    "a store that is gone",
    { label: "https://old.example" },
    { channel: NEW_STORE, newStoreUrl: "https://old.example" },
  ],
  ["a feed in use", { slug: "sales-advisor", feed }, { source: "feed", feedUrl: feed.url }],
  [
    "an unused feed",
    { slug: "sales-advisor", feed: { ...feed, is_active: false } },
    { source: "api", feedUrl: feed.url },
  ],
] as const)("the form starts from %s", (_, change, expected) => {
  // Fields that a row doesn't name aren't compared, so a row states only what its case decides.
  expect(toCatalogValues({ ...saved, ...change })).toMatchObject(expected);
});

test.each([
  [{ channel: "" }, false],
  [{ channel: "shop.example" }, true],
  [{ channel: NEW_STORE, newStoreUrl: "shop" }, false],
  [{ channel: NEW_STORE, newStoreUrl: " https://shop.example " }, true],
  [{ source: CatalogSource.Api }, true],
  [{ source: CatalogSource.Feed, feedUrl: "products.xml" }, false],
  [{ source: CatalogSource.Feed, feedUrl: feed.url }, true],
])("%o can recommend products: %s", (change, expected) => {
  // The base values come from the saved Shopify state, so a row for another source must bring
  // whatever that source needs. The API needs nothing more.
  expect(isSourceSetUp({ ...toCatalogValues(saved), ...change })).toBe(expected);
});

test.each([
  ["shopify", feed, { kind: "deactivate" }],
  ["api", { ...feed, is_active: false }, null],
  ["feed", null, { kind: "import", url: feed.url }],
  ["feed", { ...feed, url: "https://old.example/feed.xml" }, { kind: "import", url: feed.url }],
  ["feed", { ...feed, import_status: "failed" }, { kind: "import", url: feed.url }],
  ["feed", { ...feed, is_active: false }, { kind: "activate" }],
  ["feed", feed, null],
] as const)("saving the source %s with the feed %o does %o", (source, savedFeed, expected) => {
  // The URL in the form is the same in every row. A row gets a different URL by changing the saved
  // feed instead.
  expect(getFeedStep({ source, feedUrl: feed.url, savedFeed })).toEqual(expected);
});
