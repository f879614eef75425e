import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { useEffect } from "react";
import { expect, it } from "vitest";
import { render } from "vitest-browser-react";
import { useMappedEntities } from "./hooks";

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

it("shows what a part of the same screen writes while the list appears", async () => {
  const screen = await render(
    <QueryClientProvider client={client}>
      <List />
    </QueryClientProvider>,
  );
  await expect.element(screen.getByRole("status")).toHaveTextContent("Ann");
});
