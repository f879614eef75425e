import { type DataRouter, matchRoutes, RouterContextProvider } from "react-router";
import { noop } from "@/foundation/async/noop";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";
import { prefetchRoute } from "./route-table";
import { useRouter } from "./use-router";

/** A pointer that only passes over a link doesn't rest on it. */
const REST = 100;

/** Loads the code of the page at a path, with the frames around it. */
const loadPageCode = ({ routes }: DataRouter, path: string) =>
  Promise.all((matchRoutes(routes, path) ?? []).map(({ route }) => prefetchRoute(route)));

/** Also runs the page's loader, which fills the query cache. What fails or redirects is left to the click. */
async function loadPage(router: DataRouter, path: string): Promise<void> {
  const load = (await loadPageCode(router, path)).at(-1);
  const match = matchRoutes(router.routes, path)?.at(-1);
  if (!match || typeof load !== "function") return;
  const { params, route } = match;
  const url = new URL(router.createHref(new URL(path, location.origin)), location.origin);
  const context = new RouterContextProvider();
  await load({ request: new Request(url), url, pattern: route.path ?? "", params, context });
}

/** Handlers for a link that load the code of its page before the click. */
export function useCodePrefetch(path: string) {
  const router = useRouter();
  const timer = useTimerSlot();
  const approach = () => timer.set(() => loadPageCode(router, path).catch(noop), REST);
  return {
    onPointerEnter: approach,
    onPointerLeave: timer.clear,
    onFocusCapture: approach,
    onBlurCapture: timer.clear,
  };
}

/** Handlers for a navigation item that load the code and the data of its page before the click. */
export function usePagePrefetch(path: string) {
  const router = useRouter();
  const timer = useTimerSlot();
  return {
    onItemHover: () => timer.set(() => loadPage(router, path).catch(noop), REST),
    onItemBlur: timer.clear,
  };
}
