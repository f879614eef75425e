/*
 * Checks where the overlay's two actions lead, and that they do nothing once the window's history
 * has moved on.
 */
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { OverlayLayout, useOverlayActions } from "./OverlayLayout";

function Editor() {
  const { onClose, onFinish } = useOverlayActions();
  return (
    <>
      <button type="button" onClick={onClose}>
        Close
      </button>
      <button type="button" onClick={onFinish}>
        Finish
      </button>
    </>
  );
}

// The memory router leaves the window's history alone, so the state set by a test would otherwise
// remain for the next.
afterEach(() => history.replaceState(null, ""));

// In the last row the index changes from 1 to 0 before the click, so the overlay doesn't navigate
// and the path stays "/new".
test.each([
  ["Close", "/home", 1, "/home"],
  ["Close", undefined, 1, "/list"],
  ["Finish", "/home", 1, "/list"],
  ["Finish", undefined, 0, "/new"],
])("%s with returnTo %s, at history index %i after opening at 1, ends at %s", async (button, returnTo, idx, path) => {
  // Has to precede rendering, because the layout notes the index when it mounts.
  history.replaceState({ idx: 1 }, "");
  const router = createMemoryRouter(
    [
      { element: <OverlayLayout listPath="/list" />, children: [{ path: "/new", element: <Editor /> }] },
      { path: "*", element: null },
    ],
    { initialEntries: [{ pathname: "/new", state: { returnTo } }] },
  );
  await render(<RouterProvider router={router} />);
  history.replaceState({ idx }, "");
  await page.getByText(button).click();
  expect(router.state.location.pathname).toBe(path);
});
