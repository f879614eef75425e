/*
 * Runs keepFragment as middleware of a memory router and compares where each start URL ends, path
 * and fragment together. "/older#hours" takes two redirects, so the fragment has to survive both.
 * The fragment of the sign-in callback has to be gone.
 */
import { createMemoryRouter, redirect, replace } from "react-router";
import { expect, test } from "vitest";
import { keepFragment } from "./keep-fragment";

test.each([
  ["/old#hours", "/new#hours"],
  ["/older#hours", "/new#hours"],
  ["/old", "/new"],
  ["/named#hours", "/new#address"],
  ["/auth/callback#access_token=secret", "/new"],
])("a redirect leads from %s to %s", async (from, to) => {
  const children = [
    { path: "older", loader: () => replace("/old") },
    { path: "old", loader: () => redirect("/new") },
    { path: "named", loader: () => redirect("/new#address") },
    { path: "auth/callback", loader: () => replace("/new") },
    { path: "new" },
  ];
  const router = createMemoryRouter([{ path: "/", middleware: [keepFragment], children }], { initialEntries: [from] });
  const getPage = () => router.state.location.pathname + router.state.location.hash;
  // The loaders redirect asynchronously, so the location is polled until it settles.
  await expect.poll(getPage).toBe(to);
  router.dispose();
});
