/*
 * Checks the license query against a stubbed fetch that keeps answering 7.
 */
import { expect, it, vi } from "vitest";
import { licenseInfoQuery } from "./license-info.get";

it("reads the record before it changes it, and again when asked for a fresh one", async () => {
  const fetchMock = vi.fn(async () => Response.json({ license_id: 7 }));
  vi.stubGlobal("fetch", fetchMock);
  // Loads 7, then makes it 8 in the cache only.
  await licenseInfoQuery.update((info) => ({ license_id: info.license_id + 1 }));
  expect(licenseInfoQuery.read()).toEqual({ license_id: 8 });
  await expect(licenseInfoQuery.ensure()).resolves.toEqual({ license_id: 8 });
  await expect(licenseInfoQuery.fetch()).resolves.toEqual({ license_id: 7 });
  // The calls come from update and fetch; ensure was served from the cache.
  expect(fetchMock).toHaveBeenCalledTimes(2);
});
