import { type DataRouter, matchRoutes, RouterContextProvider } from "react-router";
import { noop } from "@/foundation/async/noop";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";
import { useRouter } from "./use-router";

/** A pointer that only passes over a link doesn't rest on it. */
const REST = 100;

/** Runs the loader of the page at a path, which fills the query cache. What fails or redirects is left to the click. */
async function loadPageData(router: DataRouter, path: string): Promise<void> {
  const match = matchRoutes(router.routes, path)?.at(-1);
  if (!match) return;
  const { loader, lazy, path: pattern = "" } = match.route;
  const load = loader ?? (typeof lazy === "object" ? await lazy.loader?.() : undefined);
  if (typeof load !== "function") return;
  const url = new URL(router.createHref(new URL(path, location.origin)), location.origin);
  await load({ request: new Request(url), url, pattern, params: match.params, context: new RouterContextProvider() });
}

/**
 * Handlers for a navigation item that load the data of its page before the click. React Router's `prefetch` only loads
 * the page's scripts.
 */
export function usePagePrefetch(path: string) {
  const router = useRouter();
  const timer = useTimerSlot();
  return {
    onItemHover: () => timer.set(() => loadPageData(router, path).catch(noop), REST),
    onItemBlur: timer.clear,
  };
}
