/*
 * Exercises the debug console against fake store modules and the app's shared query client. Most
 * tests build a console with createDebugConsole and read its return values, while the last goes
 * through installDebugTools and finds the console on window. The query cache and the session
 * storage outlive a test, so both are emptied before each one.
 */
import { useQuery } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { render } from "vitest-browser-react";
import { queryClient } from "@/foundation/query/query-client.instance";
import { analyticsService, track } from "@/services/analytics/analytics.instance";
import { installDebugTools } from "./install-debug-tools";
import { QueryClientDevtoolsProvider } from "./QueryClientDevtoolsProvider";
import { createDebugConsole } from "./setup-debug-tools";

/**
 * The current state and the initial state differ on purpose: reading must give "dark", and a reset
 * must pass "system" to setState.
 */
const useThemeStore = {
  getState: vi.fn(() => ({ theme: "dark" })),
  getInitialState: () => ({ theme: "system" }),
  setState: vi.fn(),
};
const getLazyStore = vi.fn(() => ({ getState: () => "lazy" }));
const MODULES = {
  // One object under two names: useThemeStore is listed as "theme", while the bare "Store"
  // shortens to an empty name and is left out. somethingElse lacks the suffix.
  theme: async () => ({ useThemeStore, somethingElse: {}, Store: useThemeStore }),
  // themeStore also shortens to "theme", so the later "dark" shows that the first registration
  // wins. getLazyStore has no getState of its own and counts as a getter.
  again: async () => ({ themeStore: { getState: () => "second" }, getLazyStore }),
  broken: async () => {
    throw new Error("No");
  },
};

beforeEach(() => {
  queryClient().clear();
  sessionStorage.clear();
  for (const method of ["warn", "info"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => vi.restoreAllMocks());

it("lists, reads and resets the stores that it finds in their modules", async () => {
  const { stores } = createDebugConsole(MODULES);
  expect(stores.list()).toEqual([]);
  await stores.refresh();
  expect(stores.list()).toEqual(["lazy", "theme"]);
  expect(stores.getAll()).toEqual({ lazy: "lazy", theme: { theme: "dark" } });
  expect(stores.get("unknown")).toBeUndefined();
  // The lazy store offers only getState, so a reset passes over it.
  expect(stores.reset()).toEqual(["theme"]);
  expect(useThemeStore.setState).toHaveBeenCalledWith({ theme: "system" }, true);

  getLazyStore.mockImplementation(() => {
    throw new Error("Too early");
  });
  expect(stores.getAll()).toEqual({ theme: { theme: "dark" } });
});

const fetchList = vi.fn(async () => ["1"]);

function List() {
  return <p>{useQuery({ queryKey: ["Chats-API", "list"], queryFn: fetchList }).data?.length}</p>;
}

it("looks into the cache, and on a reset fetches again what is on screen", async () => {
  const { queries, reset } = createDebugConsole({});
  // The JSON has 1024 + 11 = 1035 characters. At 2 bytes each that is 2070 bytes, or about 2.02
  // KB, which rounds to the 2 expected below.
  queryClient().setQueryData(["chats-api", "get", "1"], { text: "é".repeat(1024) });
  await render(
    <QueryClientDevtoolsProvider>
      <List />
    </QueryClientDevtoolsProvider>,
  );
  await expect.poll(() => queries.get(["Chats-API", "list"])).toEqual(["1"]);
  expect(queries.find("CHATS-api")).toHaveLength(2);
  expect(queries.active()).toMatchObject([{ key: ["Chats-API", "list"], status: "success", observers: 1 }]);
  const { _total, "chats-api/get": chats } = queries.metrics();
  expect([_total?.count, Math.round(chats?.estimatedSizeKB ?? 0)]).toEqual([2, 2]);

  // The entry that was only set has no observer and is removed. The one that List observes stays
  // and is fetched a second time.
  expect(await reset()).toEqual({ stores: [] });
  expect(queries.list()).toHaveLength(1);
  expect(fetchList).toHaveBeenCalledTimes(2);
});

it("records analytics events", () => {
  const { analytics } = createDebugConsole({});
  analytics.enableRecording();
  track().helpPickerOpened();
  expect(analytics.getRecordedEvents()).toMatchObject([{ event: "helpPickerOpened" }]);
  analytics.resetRecordedEvents();
  expect(analyticsService().productAnalytics.getRecordedEvents()).toEqual([]);
});

it("is enabled by a URL parameter, and shows the inspector until it is switched off", async () => {
  installDebugTools("http://localhost/app/inbox?ruxo-debug");
  // The console comes from a dynamic import and its stores load after that, hence the polling and
  // the optional chaining.
  await expect
    .poll(() => window.__RUXO_DEBUG__?.stores.list(), { timeout: 10_000 })
    .toEqual(expect.arrayContaining(["sideNav", "theme"]));

  const screen = await render(
    <QueryClientDevtoolsProvider>
      <List />
    </QueryClientDevtoolsProvider>,
  );
  await screen.getByRole("button", { name: "Queries" }).click();
  await screen.getByRole("searchbox").fill("chats");
  await screen.getByText("Chats-API / list").click();
  await expect.element(screen.getByText('[ "1" ]')).toBeVisible();
  window.__RUXO_DEBUG__?.disableDevtools();
  await expect.element(screen.getByRole("button", { name: "Queries" })).not.toBeInTheDocument();
  expect(sessionStorage.length).toBe(0);
});
