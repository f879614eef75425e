/*
 * Runs the middleware in an in-memory router and checks which page a redirect reaches and where
 * Back leads from there. `older` leads to `old` and on to `new`, which covers chains as well as
 * single redirects.
 */
import { createMemoryRouter, type DataRouter, redirect, replace } from "react-router";
import { expect, test } from "vitest";
import { BASENAME, stripBasename } from "@/foundation/links/strip-basename";
import { completeRedirects } from "./complete-redirects";

function start(initialEntries: string[]): DataRouter {
  const children = [
    { path: "older", loader: () => redirect("/old") },
    { path: "old", loader: () => redirect("/new") },
    { path: "named", loader: () => redirect("/new#address") },
    { path: "auth/callback", loader: () => replace("/new") },
    { path: "new" },
    { path: "home" },
  ];
  // Passed as a function because `router` is assigned only by the next statement; the middleware
  // calls it after the loaders have answered.
  const middleware = [completeRedirects(() => router)];
  const router: DataRouter = createMemoryRouter([{ path: "/", middleware, children }], {
    basename: BASENAME,
    initialEntries: initialEntries.map((path) => BASENAME + path),
  });
  return router;
}

const getPage = ({ state }: DataRouter) => stripBasename(state.location.pathname) + state.location.hash;

// The fragment survives one redirect or two, gives way to one that the loader names itself, and is
// dropped after a sign-in.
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
  "Back leads past %s to the page before, from clicks as from a page load",
  async (address) => {
    const clicked = start(["/home"]);
    // From the second click on, the redirect leads back to the open page. It must replace that
    // entry, or a single Back would land on `/new` again instead of `/home`.
    for (let click = 0; click < 3; click++) await clicked.navigate(address);
    expect(getPage(clicked)).toBe("/new");
    await clicked.navigate(-1);
    expect(getPage(clicked)).toBe("/home");
    clicked.dispose();

    // The router starts at the last entry, so the redirecting address is already in the history
    // and has to be replaced.
    const loaded = start(["/home", address]);
    await expect.poll(() => getPage(loaded)).toBe("/new");
    await loaded.navigate(-1);
    expect(getPage(loaded)).toBe("/home");
    loaded.dispose();
  },
);
