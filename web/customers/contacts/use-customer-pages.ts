import { keepPreviousData, type UseQueryResult, useQueries, useQuery } from "@tanstack/react-query";
import { uniqBy } from "es-toolkit";
import { useMemo, useState } from "react";
import { hashQueryKey } from "@/foundation/query/query-client.instance";
import { mergedCustomerListQuery } from "@/services/customer-data/merged-customers.list";
import type { MergedCustomerListArgs, MergedCustomerListPage } from "@/services/customer-data/merged-customers.types";

const PAGE_SIZE = 100;
/** The next page is requested when this few rows are left below the visible ones. */
const ROWS_AHEAD = 40;

const combine = (results: UseQueryResult<MergedCustomerListPage>[]) => ({
  pages: results.map(({ data }) => data),
  retry: results.find(({ data, isError, isFetching }) => !data && isError && !isFetching)?.refetch,
});

/**
 * A list of customers that grows as it is scrolled. Only the pages around the visible rows are kept fresh, so that a
 * change costs three requests however far the agent has scrolled.
 */
export function useCustomerPages(args: MergedCustomerListArgs, enabled: boolean) {
  const listKey = hashQueryKey([args]);
  const start = { listKey, laterPageIds: [] as string[], visiblePage: 0 };
  const [stored, setPaging] = useState(start);
  if (stored.listKey !== listKey) setPaging(start);
  const paging = stored.listKey === listKey ? stored : start;

  const getOptions = (index: number, page_id?: string) => ({
    ...mergedCustomerListQuery({ ...args, page_id, results_per_page: PAGE_SIZE }),
    enabled: enabled && Math.abs(index - paging.visiblePage) <= 1,
  });
  const first = useQuery({ ...getOptions(0), placeholderData: keepPreviousData });
  const later = useQueries({ queries: paging.laterPageIds.map((id, at) => getOptions(at + 1, id)), combine });
  const pages = useMemo(() => (enabled ? [first.data, ...later.pages] : []), [enabled, first.data, later.pages]);
  // A customer who has moved between two requests is on two pages.
  const customers = useMemo(
    () =>
      uniqBy(
        pages.flatMap((page) => page?.customers ?? []),
        ({ id }) => id,
      ),
    [pages],
  );

  function onRowsShown(lastIndex: number): void {
    if (first.isPlaceholderData) return;
    const nextId = lastIndex + ROWS_AHEAD >= customers.length ? pages.at(-1)?.next_page_id : undefined;
    const visiblePage = nextId ? pages.length - 1 : Math.min(Math.floor(lastIndex / PAGE_SIZE), pages.length - 1);
    if (!nextId && visiblePage === paging.visiblePage) return;
    setPaging({ listKey, visiblePage, laterPageIds: nextId ? [...paging.laterPageIds, nextId] : paging.laterPageIds });
  }

  return {
    listKey,
    first,
    customers,
    total: (pages[paging.visiblePage] ?? pages[0])?.total,
    /** Set while a later page has failed. */
    retryLaterPage: later.retry,
    onRowsShown,
  };
}
