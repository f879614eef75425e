/*
 * Checks how the infinite ticket list treats its cached pages on a refetch and after trimming. The
 * steps build on each other through the shared query client.
 */
import { expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import {
  getListedTicketIds,
  REFETCHED_PAGES,
  ticketInfiniteListQueryOptions,
  trimInfiniteList,
} from "@/services/fernholt/tickets/tickets.list";
import { openWorkspace, sandbox } from "@/testing/render-screen";

/**
 * With one ticket per page, the number of ids equals the number of pages.
 */
const params = { pageSize: 1, "requester.email": "ada@example.com" };
const fetchIds = async (pages?: number) =>
  getListedTicketIds(
    await queryClient().fetchInfiniteQuery({ ...ticketInfiniteListQueryOptions(params), pages: pages as number }),
  );
const countRequests = async () =>
  (await sandbox.getLog()).filter(({ name }) => /\/v1\/tickets(\?|$)/.test(name)).length;
const mail = async (subject: string) =>
  (await sandbox.startTicket({ from: "ada@example.com", subject, text: "Hello" })).ticket_id;

test("refetching a long list requests only its first pages and loses no row; leaving it drops the rest", async () => {
  await openWorkspace();
  // Seven tickets but six fetched pages, so the list is long without being complete.
  for (let count = 0; count < 7; count++) await mail(`Ticket ${count}`);
  const ids = await fetchIds(6);
  expect(ids).toHaveLength(6);

  const newId = await mail("Newest");
  const before = await countRequests();
  // Seven ids come back, the new one and the six old ones, although only REFETCHED_PAGES requests
  // were made. The remaining rows must come from the cache.
  expect(await fetchIds()).toEqual([newId, ...ids]);
  expect((await countRequests()) - before).toBe(REFETCHED_PAGES);

  trimInfiniteList(params, null);
  expect(await fetchIds()).toEqual([newId, ...ids].slice(0, REFETCHED_PAGES));
});
