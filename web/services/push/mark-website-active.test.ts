import { expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { findListedWebsiteByHostname, websitesListQuery } from "@/services/websites/websites.get";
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
  expect(queryFn).toHaveBeenCalledTimes(4);
});
