/*
 * Builds the console of debugging commands and puts it on window. The commands for stores work on
 * a registry that is filled from lazily imported modules, and those for queries read the shared
 * query client at the time of the call. The registry starts empty, so commands that depend on it
 * load it first or start loading it.
 */
import type { Query, QueryKey } from "@tanstack/react-query";
import { queryClient } from "@/foundation/query/query-client.instance";
import { analyticsService } from "@/services/analytics/analytics.instance";
import { LOG_PREFIX } from "./devtools.constants";
import { estimateQueryCacheSize } from "./estimate-query-cache-size";
import { HELP_TEXT } from "./help-text";
import { isDevtoolsEnabled, setDevtoolsEnabled } from "./session-flag";
import { createStoreRegistry, type StoreModules } from "./store-registry";

/**
 * Without the eager option each value is a function that imports its module, so no store is loaded
 * until the registry calls it.
 */
const STORE_MODULES = import.meta.glob<object>([
  "../../stores/*.ts",
  "../../**/*-store.ts",
  "!../../{widget,testing}/**",
  "!**/*.test.ts",
]);

const summarise = (query: Query) => ({
  key: query.queryKey,
  status: query.state.status,
  dataUpdatedAt: query.state.dataUpdatedAt,
  observers: query.getObserversCount(),
});

function createQueryCommands() {
  const getQueries = () => queryClient().getQueryCache().getAll();
  return {
    list: () => getQueries().map(summarise),
    get: (key: QueryKey) => queryClient().getQueryData(key),
    getAll: () =>
      getQueries().map(({ queryKey, state }) => ({ key: queryKey, data: state.data, status: state.status })),
    active: () =>
      getQueries()
        .filter((query) => query.getObserversCount() > 0)
        .map(summarise),
    // The search runs over the key's JSON and ignores case: "CHATS-api" finds
    // ["chats-api","get","1"].
    find: (text: string) =>
      getQueries()
        .filter(({ queryKey }) => JSON.stringify(queryKey).toLowerCase().includes(text.toLowerCase()))
        .map(summarise),
    metrics: () => estimateQueryCacheSize(queryClient()),
    client: queryClient,
  };
}

export function createDebugConsole(modules: StoreModules) {
  const registry = createStoreRegistry(modules);
  const { list, get, getAll, refresh, reset: resetStores } = registry;
  const { enableRecording, getRecordedEvents, resetRecordedEvents } = analyticsService().productAnalytics;

  return {
    stores: { list, get, getAll, refresh, reset: resetStores },
    queries: createQueryCommands(),
    analytics: { enableRecording, getRecordedEvents, resetRecordedEvents },
    enableDevtools(): void {
      setDevtoolsEnabled(true);
      // Loading isn't awaited, so stores.list() can still be empty right after this returns.
      if (registry.isEmpty()) void refresh();
      console.info(`${LOG_PREFIX} The query inspector is enabled. Its panel will appear shortly.`);
    },
    disableDevtools(): void {
      setDevtoolsEnabled(false);
      console.info(`${LOG_PREFIX} The query inspector is disabled.`);
    },
    /** Approximates a page load: active queries are refetched, the rest are removed. */
    async reset(): Promise<{ stores: string[] }> {
      // With an empty registry there would be nothing to reset, so this waits for the modules.
      if (registry.isEmpty()) await refresh();
      const stores = resetStores();
      // Removal comes first, so that the invalidation after it only has observed queries left to
      // mark as stale.
      queryClient().removeQueries({ predicate: (query) => query.getObserversCount() === 0 });
      await queryClient().invalidateQueries();
      return { stores };
    },
    help: () => console.info(HELP_TEXT),
  };
}

declare global {
  interface Window {
    __RUXO_DEBUG__?: ReturnType<typeof createDebugConsole>;
  }
}

/** Installs the debug console on `window`. */
export function setupDebugTools(): void {
  const debugConsole = createDebugConsole(STORE_MODULES);
  // Otherwise the stores stay unloaded until refresh, enableDevtools or reset is called.
  if (isDevtoolsEnabled()) void debugConsole.stores.refresh();
  window.__RUXO_DEBUG__ = debugConsole;
}
