import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { useEffect } from "react";
import { expect, it } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { useFilteredEntityIds, useGroupedEntityIds, useMappedEntities, useSortedEntityIds } from "./hooks";

const buildKey = (id: string | null) => ["things", id];

const client = new QueryClient();

function Writer() {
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
  await rerender(-1);
  expect(result.current).toEqual({
    mapped: [-1, 1],
    sorted: ["x", "y"],
    grouped: { same: ["y"], other: ["x"] },
    filtered: ["y"],
  });
});
