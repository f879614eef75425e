/*
 * Checks when a visit to a website causes requests: how often an unknown host refetches the list,
 * and when the cached answer on inactive websites goes stale. The tests share one query cache and
 * run in order, so the second finds new.example already listed as connected.
 */
import { expect, test, vi } from "vitest";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { setQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { findListedWebsiteByHostname, websitesListQuery } from "../websites/websites.get";
import { websitesKeys } from "../websites/websites.keys";
import { markWebsiteActive } from "./mark-website-active";

const listOf = (...hostnames: string[]) => ({
  websites: { results: hostnames.map((hostname) => ({ hostname })), metadata: {} },
});

test("an unknown host refetches the list until that has succeeded once", async () => {
  const queryFn = vi
    .fn()
    .mockResolvedValueOnce(listOf())
    .mockRejectedValueOnce(new Error("Service unavailable"))
    .mockResolvedValue(listOf("new.example"));
  await queryClient().fetchInfiniteQuery({ ...websitesListQuery, queryFn });
  await markWebsiteActive("new.example");
  await markWebsiteActive("new.example");
  expect(findListedWebsiteByHostname("new.example")?.status).toBe("connected");

  await markWebsiteActive("foreign.example");
  await markWebsiteActive("foreign.example");
  // The first load is one call. new.example takes two, since a failed refetch forgets the host and
  // lets the next visit try again. foreign.example takes one, as its second visit falls within the
  // five minutes.
  expect(queryFn).toHaveBeenCalledTimes(4);
  // Only Date is faked, so promises and timers run on while ten minutes seem to pass.
  vi.useFakeTimers({ now: Date.now() + 10 * MS_PER_MINUTE, toFake: ["Date"] });
  await markWebsiteActive("foreign.example");
  vi.useRealTimers();
  expect(queryFn).toHaveBeenCalledTimes(5);
});

test("every visit asks again whether a website is active, until one is", async () => {
  const isOutdated = () => queryClient().getQueryState(websitesKeys.inactive)?.isInvalidated;
  for (const active of [false, false, true]) {
    // Writing the answer anew makes it fresh, so each round shows the effect of its own visit.
    setQuery(websitesKeys.inactive, { channel: { active } });
    await markWebsiteActive("new.example");
    expect(isOutdated()).toBe(!active);
  }
});
