import { createMemoryRouter, type DataRouter, RouterContextProvider, redirect, replace } from "react-router";
import { expect, test } from "vitest";
import { completeRedirects, navigationTypeContext } from "./complete-redirects";

function start(initialEntries: string[]): DataRouter {
  const children = [
    { path: "older", loader: () => redirect("/old") },
    { path: "old", loader: () => redirect("/new") },
    { path: "named", loader: () => redirect("/new#address") },
    { path: "auth/callback", loader: () => replace("/new") },
    { path: "new" },
    { path: "home" },
  ];
  const router: DataRouter = createMemoryRouter([{ path: "/", middleware: [completeRedirects], children }], {
    initialEntries,
    getContext: () =>
      new RouterContextProvider(new Map([[navigationTypeContext, () => router.state.navigation.historyAction]])),
  });
  return router;
}

const getPage = ({ state }: DataRouter) => state.location.pathname + state.location.hash;

test.each([
  ["/old#hours", "/new#hours"],
  ["/older#hours", "/new#hours"],
  ["/old", "/new"],
  ["/named#hours", "/new#address"],
  ["/auth/callback#access_token=secret", "/new"],
])("a redirect leads from %s to %s", async (from, to) => {
  const router = start([from]);
  await expect.poll(() => getPage(router)).toBe(to);
  router.dispose();
});

test.each(["/old", "/older"])(
  "Back leads past %s to the page before, from a click as from a page load",
  async (address) => {
    const clicked = start(["/home"]);
    await clicked.navigate(address);
    expect(getPage(clicked)).toBe("/new");
    await clicked.navigate(-1);
    expect(getPage(clicked)).toBe("/home");
    clicked.dispose();

    const loaded = start(["/home", address]);
    await expect.poll(() => getPage(loaded)).toBe("/new");
    await loaded.navigate(-1);
    expect(getPage(loaded)).toBe("/home");
    loaded.dispose();
  },
);
