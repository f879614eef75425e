/*
 * Renders the redirect in a memory router, to show that the old URL's fragment is carried along
 * unless the target names its own.
 */
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Redirect } from "./Redirect";

test.each([
  ["/new", "/new#hours"],
  ["/new?tab=1", "/new?tab=1#hours"],
  ["/new#address", "/new#address"],
])("a redirect to %s leads from /old#hours to %s", async (to, expected) => {
  const routes = [
    { path: "/old", element: <Redirect to={to} /> },
    { path: "/new", element: null },
  ];
  // Every case starts with `#hours`, so the last row proves that `#address` wins over it.
  const router = createMemoryRouter(routes, { initialEntries: ["/old#hours"] });
  await render(<RouterProvider router={router} />);
  const { pathname, search, hash } = router.state.location;
  expect(pathname + search + hash).toBe(expected);
});
