/*
 * Runs the writer inside a real memory router whose loaders can be held open, to check how writes
 * combine with each other and with navigations in progress. `openList` renders two components that
 * each publish their writer, so the tests can call them from outside React and then poll the
 * router's location.
 */
import { createMemoryRouter, createPath, RouterProvider } from "react-router";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { deferred } from "@/foundation/async/promise-utils";
import { useSearchParamsWriter } from "./use-search-params-writer";

/**
 * Filled during render, by index, and overwritten by each later render.
 */
const writers: ReturnType<typeof useSearchParamsWriter>[] = [];

function Writer({ at }: { at: number }) {
  writers[at] = useSearchParamsWriter();
  return null;
}

async function openList() {
  // The loader reads `opened` when it is called, so holding affects only navigations that start
  // afterwards.
  const gate = { opened: Promise.resolve() };
  const loader = () => gate.opened;
  const router = createMemoryRouter(
    [
      { path: "/list", loader, element: [0, 1].map((at) => <Writer key={at} at={at} />) },
      { path: "/other", loader, element: null },
    ],
    { basename: "/app", initialEntries: ["/app/list?page=3#top"], hydrationData: { loaderData: { 0: null } } },
  );
  await render(<RouterProvider router={router} />);
  const [first, second] = writers;
  if (!first || !second) throw new Error("The list didn't render");
  const url = () => createPath(router.state.location);
  function holdLoaders() {
    const { promise, resolve } = deferred();
    gate.opened = promise;
    return resolve;
  }
  return { router, first, second, url, holdLoaders };
}

test("gathers the changes of one turn from several components, and replaces the history entry", async () => {
  const { router, first, second, url } = await openList();
  first({ sort: "name", "tag[]": ["a&b"] });
  // Sees "a&b" from the first call although the URL hasn't changed yet.
  second((current) => ({ page: null, "tag[]": [...current.getAll("tag[]"), "c"] }));
  await expect.poll(url).toBe("/app/list?sort=name&tag%5B%5D=a%26b&tag%5B%5D=c#top");
  expect(router.state.historyAction).toBe("REPLACE");

  first({ sort: "", "tag[]": [] }, { push: true });
  await expect.poll(url).toBe("/app/list#top");
  expect(router.state.historyAction).toBe("PUSH");
});

test("keeps a change whose loader is still running", async () => {
  const { router, first, second, url, holdLoaders } = await openList();
  const release = holdLoaders();
  first({ query: "lamp" });
  await expect.poll(() => router.state.navigation.state).toBe("loading");
  // Zero is kept as "0"; only empty values remove a parameter.
  second({ page: 0 });
  // Lets the queued write run while the loader is still held, so it must build on the pending
  // location.
  await Promise.resolve();
  release();
  await expect.poll(url).toBe("/app/list?query=lamp&page=0#top");
});

test("doesn't pull the user back from another screen that is loading", async () => {
  const { router, first, url, holdLoaders } = await openList();
  const release = holdLoaders();
  const leaving = router.navigate("/other");
  await expect.poll(() => router.state.navigation.state).toBe("loading");
  // Queued for the list, but by then the pending location is the other screen, so the write is
  // dropped.
  first({ query: "lamp" });
  await Promise.resolve();
  release();
  await leaving;
  expect(url()).toBe("/app/other");
});
