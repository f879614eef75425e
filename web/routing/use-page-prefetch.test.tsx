/*
 * Renders a link with the prefetch handlers in a memory router and hovers over it, to check that
 * the page's code and loader run without a navigation.
 */
import { createMemoryRouter, Link, RouterProvider, redirect } from "react-router";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { route } from "./route-table";
import { usePagePrefetch } from "./use-page-prefetch";

function Item({ to }: { to: string }) {
  const { onItemHover, onItemBlur } = usePagePrefetch(to);
  return (
    <Link to={to} onMouseEnter={onItemHover} onMouseLeave={onItemBlur}>
      Skills
    </Link>
  );
}

test("resting on an item loads the code and the data of its page, and goes nowhere", async () => {
  // The redirect shows that a prefetch ignores what the loader returns: following it would change
  // the pathname to /elsewhere/fern.
  const loader = vi.fn(({ params }) => redirect(`/elsewhere/${params.id}`));
  const importFrame = vi.fn(async () => ({}));
  const router = createMemoryRouter([
    { path: "/", element: <Item to="/fern/skills" /> },
    route("/:id", importFrame, [route("skills", async () => ({ loader }))]),
  ]);
  await render(<RouterProvider router={router} />);
  await page.getByRole("link").hover();
  // Polled, since loading starts only after the pointer has rested for 100 ms.
  await expect.poll(() => loader).toHaveBeenCalledOnce();
  expect(importFrame).toHaveBeenCalledOnce();
  expect(loader.mock.lastCall?.[0].params).toEqual({ id: "fern" });
  expect(router.state.location.pathname).toBe("/");
});
