import { useCallback, useContext } from "react";
import { type RouterState, UNSAFE_DataRouterContext } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";

type ParamsWriter = ReturnType<typeof useSearchParamsWriter>;

/** The path without the open ticket. */
function getListPath({ location: { pathname }, matches }: RouterState): string {
  return matches.at(-1)?.params.ticketId ? pathname.slice(0, pathname.lastIndexOf("/")) : pathname;
}

/**
 * Writes the search parameters of a ticket list. The plain writer drops a change made during a navigation, but opening
 * a ticket leaves the list on screen, so here the change waits for the ticket.
 */
export function useListParamsWriter(): ParamsWriter {
  const writeParams = useSearchParamsWriter();
  const router = useContext(UNSAFE_DataRouterContext)?.router;
  return useCallback(
    (...change) => {
      if (!router?.state.navigation.location) return writeParams(...change);
      const list = getListPath(router.state);
      const unsubscribe = router.subscribe((state) => {
        if (state.navigation.location) return;
        unsubscribe();
        if (getListPath(state) === list) writeParams(...change);
      });
    },
    [router, writeParams],
  );
}
