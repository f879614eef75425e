import { QueryClient, useQuery } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { sleep } from "@/foundation/async/promise-utils";
import { useToastStore } from "./toasts";
import { useLoadErrorToast } from "./use-load-error-toast";

test("a list that stays out of reach is reported once, and again after it was there", async () => {
  const client = new QueryClient();
  let isReachable = false;
  async function queryFn() {
    await sleep(50);
    if (!isReachable) throw new Error("Out of reach");
    return [];
  }
  const { result, act } = await renderHook(() => {
    const query = useQuery({ queryKey: ["list"], queryFn, retry: false }, client);
    useLoadErrorToast(query, "Couldn't load the list");
    return query;
  });
  const countToasts = () => useToastStore.getState().toasts.length;
  await expect.poll(countToasts).toBe(1);
  await act(() => result.current.refetch());
  await expect.poll(() => result.current.errorUpdateCount).toBe(2);
  expect(countToasts()).toBe(1);

  isReachable = true;
  await act(() => result.current.refetch());
  isReachable = false;
  await act(() => result.current.refetch());
  await expect.poll(countToasts).toBe(2);
});
