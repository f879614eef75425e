import { createMemoryRouter, Link, RouterProvider, redirect } from "react-router";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { usePagePrefetch } from "./use-page-prefetch";

function Item({ to }: { to: string }) {
  const { onItemHover, onItemBlur } = usePagePrefetch(to);
  return (
    <Link to={to} onMouseEnter={onItemHover} onMouseLeave={onItemBlur}>
      Skills
    </Link>
  );
}

test("resting on an item loads the data of its page, and goes nowhere", async () => {
  const load = vi.fn(({ params }) => redirect(`/elsewhere/${params.id}`));
  const router = createMemoryRouter([
    { path: "/", element: <Item to="/fern/skills" /> },
    { path: "/:id", children: [{ path: "skills", lazy: { loader: async () => load } }] },
  ]);
  await render(<RouterProvider router={router} />);
  await page.getByRole("link").hover();
  await expect.poll(() => load).toHaveBeenCalledOnce();
  expect(load.mock.lastCall?.[0].params).toEqual({ id: "fern" });
  expect(router.state.location.pathname).toBe("/");
});
