/*
 * Checks when a failed query shows a toast, by mounting the same query twice on one client while
 * `isReachable` decides whether loading works.
 */
import { QueryClient, useQuery } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { sleep } from "@/foundation/async/promise-utils";
import { useToastStore } from "./toasts";
import { useLoadErrorToast } from "./use-load-error-toast";

const client = new QueryClient();
let isReachable = false;

async function load() {
  await sleep(50);
  if (!isReachable) throw new Error("Out of reach");
  return [];
}

function useList() {
  // Without `retry: false` the query would try again by itself before it counts as failed.
  const query = useQuery({ queryKey: ["list"], queryFn: load, retry: false }, client);
  useLoadErrorToast(query, "Couldn't load the list");
  return query;
}

test("a list that stays out of reach is reported once, and one that can't be read again isn't", async () => {
  const countToasts = () => useToastStore.getState().toasts.length;
  const first = await renderHook(useList);
  await expect.poll(countToasts).toBe(1);
  await first.act(() => first.result.current.refetch());
  // The number of toasts is 1 before and after, so the second failure has to be awaited by its own
  // counter.
  await expect.poll(() => first.result.current.errorUpdateCount).toBe(2);
  expect(countToasts()).toBe(1);
  await first.unmount();

  isReachable = true;
  const second = await renderHook(useList);
  await expect.poll(() => second.result.current.data).toEqual([]);
  expect(countToasts()).toBe(1);
  isReachable = false;
  await second.act(() => second.result.current.refetch());
  // The query has failed but still holds `[]`, so `hasFailed` stays false. The one toast is from
  // the first mount.
  await expect.poll(() => second.result.current.isError).toBe(true);
  expect(countToasts()).toBe(1);
});
