/*
 * Checks that a list's search parameters survive a visit to another screen, and that clearing them
 * on the list itself is respected.
 */
import { Link, Outlet, useLocation } from "react-router";
import { expect, it } from "vitest";
import { renderInApp } from "@/testing/render-in-app";
import { RouteParams, RouteParamsBoundary, useRouteParams } from "./RouteParams";

/**
 * Sits inside the boundary but above the routes, so it stays mounted while `RouteParams` comes and
 * goes with "/list".
 */
function Frame() {
  const { pathname, search } = useLocation();
  const { setSearchParam } = useRouteParams();
  return (
    <>
      <output>{pathname + search}</output>
      <Link to="/list">List</Link>
      <Link to="/other">Other</Link>
      <button type="button" onClick={() => setSearchParam({ page: null, sort: "name" })}>
        Sort
      </button>
      <Outlet />
    </>
  );
}

it("brings a list's parameters back when it is opened again", async () => {
  const screen = await renderInApp(
    [
      {
        element: (
          <RouteParamsBoundary>
            <Frame />
          </RouteParamsBoundary>
        ),
        children: [
          { path: "/list", element: <RouteParams whiteList={["/list"]} /> },
          { path: "/other", element: null },
        ],
      },
    ],
    { at: "/list?page=2&team=1" },
  );
  const url = screen.getByRole("status");

  // Removes `page` and appends `sort`, which turns "page=2&team=1" into "team=1&sort=name".
  await screen.getByRole("button", { name: "Sort" }).click();
  await expect.element(url).toHaveTextContent("/list?team=1&sort=name");
  await screen.getByRole("link", { name: "Other" }).click();
  // A pattern with both ends fixed, since a plain string would also match a URL with a query after
  // it.
  await expect.element(url).toHaveTextContent(/^\/other$/);
  // The link has no query. `RouteParams` mounts anew and writes the remembered one into the URL.
  await screen.getByRole("link", { name: "List" }).click();
  await expect.element(url).toHaveTextContent("/list?team=1&sort=name");
  // Parameters that the user cleared aren't restored.
  await screen.getByRole("link", { name: "List" }).click();
  // The list was open already this time, so its `RouteParams` had entered before and restores
  // nothing.
  await expect.element(url).toHaveTextContent(/^\/list$/);
});
