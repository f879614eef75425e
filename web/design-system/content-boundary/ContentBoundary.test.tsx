/*
 * Renders real components in a browser to pin how `ContentBoundary` treats content that waits,
 * throws or comes back. The first test puts two boundaries side by side, so a failure in one can
 * be seen to leave the other alone. The second pairs the boundary with `lazyWithRetry`, where a
 * new attempt depends on mounting afresh.
 */
import { lazy } from "react";
import { expect, it, vi } from "vitest";
import { render } from "vitest-browser-react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ContentBoundary } from "./ContentBoundary";

/**
 * Its promise never settles, so the boundary around it stays on its fallback for the whole test.
 */
const NeverLoaded = lazy(() => new Promise<never>(() => {}));

function Widget({ isBroken }: { isBroken: boolean }) {
  if (isBroken) throw new Error("broken");
  return <p>Sales today</p>;
}

it("shows the fallback for a widget that suspends or throws, and retries for new keys", async () => {
  // React reports errors caught by a boundary to `console.error` too; this keeps the expected one
  // out of the output.
  vi.spyOn(console, "error").mockImplementation(() => {});
  const onError = vi.fn();
  const renderView = (isBroken: boolean, key: number) => (
    <>
      <ContentBoundary fallback="No figures" onError={onError} resetKeys={[key]}>
        <Widget isBroken={isBroken} />
      </ContentBoundary>
      <ContentBoundary fallback="Loading figures">
        <NeverLoaded />
      </ContentBoundary>
    </>
  );
  const screen = await render(renderView(true, 1));
  await expect.element(screen.getByText("No figures")).toBeVisible();
  await expect.element(screen.getByText("Loading figures")).toBeVisible();
  expect(onError).toHaveBeenCalledOnce();
  // The widget is healthy now, but the key is still 1, so the boundary stays failed. Only the
  // change to 2 below clears it.
  await screen.rerender(renderView(false, 1));
  await expect.element(screen.getByText("No figures")).toBeVisible();
  await screen.rerender(renderView(false, 2));
  await expect.element(screen.getByText("Sales today")).toBeVisible();
});

it("loads a dialog again when it is opened again after a failure", async () => {
  // The first call rejects and later ones resolve to the component itself, not to a module with a
  // `default`.
  const load = vi.fn(async () => () => <p>Transcript</p>).mockRejectedValueOnce(new Error("offline"));
  const Dialog = lazyWithRetry(load);
  const onError = vi.fn();
  const dialog = (
    <ContentBoundary onError={onError}>
      <Dialog />
    </ContentBoundary>
  );
  const screen = await render(dialog);
  await expect.poll(() => onError.mock.calls.length).toBe(1);
  await expect
    .poll(async () => {
      // Rendering null unmounts the boundary and drops its failed state, as closing a dialog
      // would. Polling repeats this until the loaded content shows.
      await screen.rerender(null);
      await screen.rerender(dialog);
      return screen.container.textContent;
    })
    .toBe("Transcript");
  // One failed and one successful load: the further reopenings while polling must not load again.
  expect(load).toHaveBeenCalledTimes(2);
});
