/*
 * Checks how the client treats answers that break or keep the agreed shape, with fetch replaced by
 * fixed responses.
 */
import { expect, it, vi } from "vitest";
import { productUpdatesClient } from "./product-updates";

const UPDATE = { id: "1", title: "Tags", url: "https://news.example/1", publishedAt: "2026-12-01T09:00:00Z" };

// The first body lacks `allUpdatesUrl`; the second has it, but one publication time isn't an ISO
// date.
it.each([
  { updates: [UPDATE] },
  { updates: [{ ...UPDATE, publishedAt: "yesterday" }], allUpdatesUrl: "https://news.example" },
])("rejects a list that isn't as agreed, without asking again", async (body) => {
  const fetchMock = vi.fn(async () => Response.json(body));
  vi.stubGlobal("fetch", fetchMock);
  const { result, error } = await productUpdatesClient().get();
  expect(result).toBeNull();
  expect(error).toMatchObject({ message: "Product updates response does not match the contract", type: "internal" });
  // A second call would mean that the request had been retried.
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

it("takes publication times of any time zone", async () => {
  // An offset such as `+01:00` must pass just as `Z` does, and the text comes back unconverted.
  const feed = { updates: [{ ...UPDATE, publishedAt: "2026-12-01T09:00:00+01:00" }], allUpdatesUrl: "" };
  vi.stubGlobal("fetch", async () => Response.json(feed));
  await expect(productUpdatesClient().get()).resolves.toMatchObject({ result: feed });
});
