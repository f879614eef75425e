/*
 * Drives `useNextPage` with a real infinite query over a mocked `fetchPage`, through the cases
 * where the end of the list is reported while no page can be fetched. `renderList` waits for the
 * first page, so each test starts with two rows and one recorded call. A test then reports the
 * end, lets a refetch or a failure interfere, and checks the row count or the pages requested.
 */
import { QueryClient, QueryClientProvider, useInfiniteQuery } from "@tanstack/react-query";
import { beforeEach, expect, it, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { deferred } from "../async/promise-utils";
import { useNextPage } from "./use-next-page";

interface Page {
  rows: string[];
  hasNext: boolean;
}
const fetchPage = vi.fn<(page: number) => Promise<Page>>();

async function renderList() {
  // With retries on, a rejected page would be requested again by the client itself, and the error
  // state would come late.
  const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  const { result } = await renderHook(
    () => {
      const query = useInfiniteQuery({
        queryKey: ["rows"],
        queryFn: ({ pageParam }) => fetchPage(pageParam),
        initialPageParam: 1,
        getNextPageParam: ({ hasNext }, pages) => (hasNext ? pages.length + 1 : undefined),
      });
      const rows = query.data?.pages.flatMap((page) => page.rows) ?? [];
      return { query, rows, fetchNextPage: useNextPage(query, rows.length) };
    },
    { wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider> },
  );
  // Each render replaces `result.current`, so rows are polled and `list` is a function; a stored
  // result would go stale.
  const expectRows = (count: number) => expect.poll(() => result.current.rows).toHaveLength(count);
  await expectRows(2);
  return { list: () => result.current, expectRows };
}

beforeEach(() => {
  // Page 3 is the last. The reset also drops one-time responses left over from an earlier test.
  fetchPage.mockReset().mockImplementation(async (page) => ({ rows: [`${page}a`, `${page}b`], hasNext: page < 3 }));
});

it("fetches the page that was asked for during a refetch, and only that one", async () => {
  const { list, expectRows } = await renderList();
  const response = deferred<Page>();
  fetchPage.mockReturnValueOnce(response.promise);
  void list().query.refetch();
  await expect.poll(() => list().query.isRefetching).toBe(true);
  // A fetch is running, so this only records that the end was reached at two rows. When the
  // refetch ends with the same two rows, the hook's effect requests page 2.
  list().fetchNextPage();
  response.resolve({ rows: ["1a", "1b"], hasNext: true });
  await expectRows(4);
  await expect.poll(() => list().query.isFetching).toBe(false);
  expect(fetchPage.mock.calls.flat()).toEqual([1, 1, 2]);
});

it("fetches the page again whose request was cancelled by a refetch", async () => {
  const { list, expectRows } = await renderList();
  fetchPage.mockReturnValueOnce(deferred<Page>().promise);
  list().fetchNextPage();
  await expect.poll(() => list().query.isFetchingNextPage).toBe(true);
  await list().query.refetch();
  await expectRows(4);
  // The second 2 is the repeat: the refetch of page 1 cancelled the first request, and the row
  // count hadn't changed.
  expect(fetchPage.mock.calls.flat()).toEqual([1, 2, 1, 2]);
});

it("fetches a page that didn't exist yet when the end was reached", async () => {
  // Without a next page the call below fetches nothing. The refetch gets the default response,
  // where page 1 has a successor.
  fetchPage.mockResolvedValueOnce({ rows: ["1a", "1b"], hasNext: false });
  const { list, expectRows } = await renderList();
  list().fetchNextPage();
  await list().query.refetch();
  await expectRows(4);
});

it("repeats a failed request only when it's asked to", async () => {
  const { list, expectRows } = await renderList();
  fetchPage.mockRejectedValueOnce(new Error("unreachable"));
  list().fetchNextPage();
  await expect.poll(() => list().query.isFetchNextPageError).toBe(true);
  // One call for page 1 and one for the failed page 2: the error keeps the effect from repeating
  // it.
  expect(fetchPage).toHaveBeenCalledTimes(2);
  list().fetchNextPage();
  await expectRows(4);
});
