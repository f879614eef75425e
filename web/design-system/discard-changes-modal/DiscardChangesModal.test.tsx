/*
 * Exercises the modal in a browser with in-memory routers: blocked navigations, the browser's own
 * question before unloading, and a confirmation that no navigation has caused. Promises that are
 * settled by hand, or not at all, hold a navigation half-way so that the state in between can be
 * checked.
 */
import { useEffect, useState } from "react";
import { createMemoryRouter, Link, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { deferred } from "@/foundation/async/promise-utils";
import { DiscardChangesModal } from "./DiscardChangesModal";
import { OnTheWayOut } from "./DiscardChangesModal.example";

/**
 * `dispatchEvent` returns false once a listener has cancelled the event, so true here means that
 * the browser would ask. The event must be cancelable, or `preventDefault` would have no effect.
 */
const isUnloadHeld = () => !dispatchEvent(new Event("beforeunload", { cancelable: true }));

test("blocks a navigation until confirmed, and blocks nothing once there are no changes", async () => {
  const screen = await render(<OnTheWayOut />);
  const [dialog, link] = [screen.getByRole("dialog"), screen.getByText("To the team")];
  await link.click();
  await expect.element(dialog).toHaveAccessibleName("You have unsaved changes");
  await screen.getByText("Back to editing").click();
  await expect.element(dialog).not.toBeInTheDocument();
  await link.click();
  // The router renders a blocked navigation in a transition, so the dialog opens some time after the click.
  await expect.element(dialog).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog).not.toBeInTheDocument();
  expect(isUnloadHeld()).toBe(true);
  await screen.getByRole("checkbox").click();
  expect(isUnloadHeld()).toBe(false);
  await screen.getByRole("checkbox").click();
  await link.click();
  await screen.getByText("Discard changes").click();
  await expect.element(screen.getByText("Back to the settings")).toBeVisible();
  // The checkbox was still ticked, but the settings have unmounted, and the cleanup of the modal's
  // effect has ended the hold.
  expect(isUnloadHeld()).toBe(false);
});

/**
 * Loses its changes in two ways: `saved` resolves, or the user confirms. In the second case the
 * form is reset before the modal lets the navigation proceed.
 */
function SavingForm({ saved }: { saved: Promise<void> }) {
  const [isDirty, setIsDirty] = useState(true);
  // `void` drops the promise, because React takes what an effect returns for its cleanup function.
  useEffect(() => void saved.then(() => setIsDirty(false)), [saved]);
  return (
    <>
      <Link to="/next">Next</Link>
      <DiscardChangesModal hasUnsavedChanges={isDirty} onConfirm={() => setIsDirty(false)} />
    </>
  );
}

test.each(["a save that was under way has ended", "the form has been reset"])(
  "lets go once %s, and keeps the form until the next page has loaded",
  async (reason) => {
    const [saved, loaded] = [deferred<void>(), deferred<null>()];
    const routes = [
      { path: "/", element: <SavingForm saved={saved.promise} /> },
      { path: "/next", element: "The other page", loader: () => loaded.promise },
    ];
    const screen = await render(<RouterProvider router={createMemoryRouter(routes)} />);
    await screen.getByText("Next").click();
    await expect.element(screen.getByRole("dialog")).toBeVisible();
    // The save ends without anybody touching the dialog, so the modal itself has to notice that
    // the changes are gone.
    if (reason.startsWith("a save")) saved.resolve();
    else await screen.getByText("Discard changes").click();
    await expect.element(screen.getByRole("dialog")).not.toBeInTheDocument();
    // The loader is still pending, so the router goes on showing the form although the dialog has
    // closed.
    await expect.element(screen.getByText("Next")).toBeVisible();
    loaded.resolve(null);
    await expect.element(screen.getByText("The other page")).toBeVisible();
  },
);

test("the browser doesn't ask again about what was discarded, if the way out leaves the page", async () => {
  const form = (
    <>
      <Link to="/signout">Log out</Link>
      <DiscardChangesModal hasUnsavedChanges />
    </>
  );
  // This loader never finishes, so the form stays mounted with `hasUnsavedChanges` still true.
  // Only the fact that the navigation is proceeding can end the hold.
  const routes = [
    { path: "/", element: form },
    { path: "/signout", loader: () => deferred<null>().promise },
  ];
  const screen = await render(<RouterProvider router={createMemoryRouter(routes)} />);
  await screen.getByText("Log out").click();
  await expect.element(screen.getByRole("dialog")).toBeVisible();
  expect(isUnloadHeld()).toBe(true);
  await screen.getByText("Discard changes").click();
  await expect.poll(isUnloadHeld).toBe(false);
});

test("asks on request as well", async () => {
  const [onConfirm, onDiscard, onCancel] = [vi.fn(), vi.fn(), vi.fn()];
  // Nothing is unsaved here, so the request alone opens the dialog. It stays set after an answer,
  // which lets one render test both buttons. Discarding calls the modal's own `onConfirm` as well
  // as the request's.
  const element = <DiscardChangesModal onConfirm={onConfirm} discardRequest={{ onConfirm: onDiscard, onCancel }} />;
  const screen = await render(<RouterProvider router={createMemoryRouter([{ path: "/", element }])} />);
  await screen.getByText("Back to editing").click();
  await screen.getByText("Discard changes").click();
  expect([onConfirm, onDiscard, onCancel].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
});
