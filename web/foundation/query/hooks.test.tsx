/*
 * Renders the hooks in a browser and checks when they pick up a change. The first two tests write
 * directly to a bare client that they share, each under its own ids. The last one needs the app's
 * `queryClient`, whose default options set the interval for repeated reads.
 */
import { QueryClient, QueryClientProvider, useQuery } from "@tanstack/react-query";
import { useEffect } from "react";
import { expect, it, onTestFinished, vi } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { ApiError, NetworkError } from "../http/api-error";
import { useFilteredEntityIds, useGroupedEntityIds, useMappedEntities, useSortedEntityIds } from "./hooks";
import { queryClient } from "./query-client.instance";

const buildKey = (id: string | null) => ["things", id];

const client = new QueryClient();

function Writer() {
  // A child's effects run before its parent's, so this write lands after List has rendered
  // "nobody" but before it subscribes. Only the count comparison in `useQueryCacheVersion` can
  // reveal it.
  useEffect(() => void client.setQueryData(buildKey("a"), "Ann"), []);
  return null;
}

function List() {
  const names = useMappedEntities<string, string>(["a"], buildKey, (name) => name ?? "nobody");
  return (
    <output>
      {names}
      <Writer />
    </output>
  );
}

it("shows data that another part of the screen writes while the list mounts", async () => {
  const screen = await render(
    <QueryClientProvider client={client}>
      <List />
    </QueryClientProvider>,
  );
  await expect.element(screen.getByRole("status")).toHaveTextContent("Ann");
});

it("recomputes when the function changes", async () => {
  client.setQueryData(buildKey("x"), 1);
  client.setQueryData(buildKey("y"), -1);
  const ids = ["x", "y"];
  const { result, rerender } = await renderHook(
    (sign: number = 1) => ({
      mapped: useMappedEntities(ids, buildKey, (value: number = 0) => value * sign),
      sorted: useSortedEntityIds<number>(ids, buildKey, (a = 0, b = 0) => (a - b) * sign),
      grouped: useGroupedEntityIds(ids, buildKey, (value: number) => (value === sign ? "same" : "other")),
      filtered: useFilteredEntityIds(ids, buildKey, (value: number) => value === sign),
    }),
    { wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider> },
  );
  // Neither ids nor cached data change here, only the inline functions. With sign -1 the
  // comparison of x = 1 and y = -1 turns from 2 to -2, which puts x first.
  await rerender(-1);
  expect(result.current).toEqual({
    mapped: [-1, 1],
    sorted: ["x", "y"],
    grouped: { same: ["y"], other: ["x"] },
    filtered: ["y"],
  });
});

it("reads again by itself what is on screen and couldn't be read during an outage", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  const refused = new ApiError("No such thing", { status: 404, type: "http" });
  // Each read uses up one failure. The refusal would succeed at a second read, so its lasting
  // error shows that there was none.
  const failures: Record<string, Error[]> = { outage: [new NetworkError(), new NetworkError()], refusal: [refused] };
  async function queryFn({ queryKey: [key = ""] }: { queryKey: string[] }) {
    const failure = failures[key]?.shift();
    if (failure) throw failure;
    return "here";
  }
  const read = (key: string) => useQuery({ queryKey: [key], queryFn });
  const { result } = await renderHook(() => [read("outage"), read("refusal")], {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient()}>{children}</QueryClientProvider>,
  });
  const states = () => result.current.map(({ status }) => status);
  await expect.poll(states).toEqual(["error", "error"]);
  await vi.advanceTimersByTimeAsync(10_000);
  // The status is "error" before and after the retry, so only the count tells that the second
  // failure has landed. The next interval starts then, because a running fetch without data clears
  // the error.
  await expect.poll(() => result.current[0]?.errorUpdateCount).toBe(2);
  await vi.advanceTimersByTimeAsync(10_000);
  await expect.poll(states).toEqual(["success", "error"]);
});
