/*
 * Checks the shortcut registry by sending real `keydown` events through the page, first on its
 * own, then through the React hooks, and last the guard that wraps a single handler. The registry
 * is shared and has no way to drop a name, so the tests bind different names and keys to keep out
 * of each other's way. Calls of mock handlers and `defaultPrevented` on the event show what a key
 * press did.
 */
import type { ReactNode } from "react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { render } from "vitest-browser-react";
import { guardShortcutHandler } from "./guard-shortcut-handler";
import { isShortcutsSuspended, shortcutRegistry } from "./shortcut-registry";
import type { KeyCombination } from "./shortcuts";
import { InDialogContext, useKeyboardShortcuts, useShortcut, useSuspendShortcuts } from "./use-keyboard-shortcuts";

/**
 * Both platforms get the same combination, so a test presses the same keys on whatever system runs
 * it.
 */
const everywhere = (combination: KeyCombination) => ({ macos: combination, other: combination });

/**
 * The registry listens on `document`, so an event sent to the body must bubble to get there. It
 * must be cancelable too, or `defaultPrevented` would stay false whatever the registry did.
 */
const press = (init: KeyboardEventInit, target: EventTarget = document.body) => {
  const event = new KeyboardEvent("keydown", { bubbles: true, cancelable: true, ...init });
  target.dispatchEvent(event);
  return event;
};

// Attaching and detaching are counted, so these two must stay paired for the listener to go away
// after a test.
beforeEach(() => shortcutRegistry().attachListener());
afterEach(() => shortcutRegistry().detachListener());

/**
 * The name doubles as the component id. Binding a name again therefore replaces its handler
 * instead of adding a second one.
 */
function bind(name: string, combination: KeyCombination, options = {}) {
  const handler = vi.fn();
  shortcutRegistry().registerShortcut(name, everywhere(combination));
  shortcutRegistry().addHandler(name, { handler, componentId: name, ...options });
  return handler;
}

// The registry stops at the first name whose keys match, even when none of its handlers may run.
// Nothing prevents the default then, and `second` is never reached.
it("gives keys that two names share to the one registered first, even while that is off", () => {
  const first = bind("first", { key: "F2" }, { enabled: false });
  const second = bind("second", { key: "F2" });
  expect(press({ key: "F2" }).defaultPrevented).toBe(false);
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
});

// The second registration is ignored, so F4 does nothing and F3 still works. The lower-case "f3"
// matches "F3" because key names are compared without regard to case.
it("keeps the first definition of a name and refuses unknown names", () => {
  const handler = bind("kept", { key: "F3" });
  shortcutRegistry().registerShortcut("kept", everywhere({ key: "F4" }));
  press({ key: "f4" });
  press({ key: "f3" });
  expect(handler).toHaveBeenCalledTimes(1);
  const unknown = { handler, componentId: "" };
  expect(() => shortcutRegistry().addHandler("unknown", unknown)).toThrow('Shortcut "unknown" is not registered.');
});

// The error is caught for each handler separately, so the loop goes on to the next one and the
// default is still prevented. The spy keeps the expected error out of the console and shows what
// was logged.
it("runs the other handlers when one fails", () => {
  const log = vi.spyOn(console, "error").mockReturnValue();
  const failing = bind("shared", { key: "F6" }).mockImplementation(() => {
    throw new Error("No");
  });
  const other = vi.fn();
  shortcutRegistry().addHandler("shared", { handler: other, componentId: "other" });
  expect(press({ key: "F6" }).defaultPrevented).toBe(true);
  expect([failing, other].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(log).toHaveBeenCalledWith('Error executing shortcut handler for "shared":', expect.any(Error));
});

it.each([
  [{}, 1],
  [{ shiftKey: true }, 1],
  [{ ctrlKey: true }, 0],
  [{ ctrlKey: true, altKey: true }, 1],
  [{ metaKey: true }, 0],
])("takes a typed character with the keys %o held: %d", (held, calls) => {
  // Each row binds "typed" again: the definition stays, and the new mock replaces the one from the
  // row before, so its count starts at zero.
  const handler = bind("typed", { key: "§", matchTypedCharacter: true });
  press({ key: "§", ...held });
  expect(handler).toHaveBeenCalledTimes(calls);
});

// The order comes from the registry, not from the combination: Control, Alt, Meta, Shift, then the
// key in upper case. Alt and Meta are left out here because their labels differ between platforms.
it("names the keys of a shortcut", () => {
  shortcutRegistry().registerShortcut("named", everywhere({ key: "k", ctrlKey: true, shiftKey: true }));
  expect(shortcutRegistry().getShortcutKeys("named")).toEqual(["Control", "Shift", "K"]);
});

// Two suspensions bring the count to 2. The first `release` lowers it to 1 and its repetition
// changes nothing, so F7 stays silent until `releaseOther` brings it to 0.
it("is silent until the last suspension ends", () => {
  const handler = bind("suspended", { key: "F7" });
  const [release, releaseOther] = [shortcutRegistry().suspend(), shortcutRegistry().suspend()];
  release();
  release();
  press({ key: "F7" });
  expect(handler).not.toHaveBeenCalled();
  releaseOther();
  press({ key: "F7" });
  expect(handler).toHaveBeenCalledTimes(1);
});

/**
 * Lives outside the component so that renders share one mock and its count survives them.
 */
const onScreenKey = vi.fn();

/**
 * Registers while rendering, and in this order, because adding a handler to an unknown name
 * throws. Rendering again replaces the handler under the same component id, so one key press still
 * calls it once.
 */
function Screen({ isSuspended }: { isSuspended: boolean }) {
  const { registerShortcut, onShortcutPressed } = useKeyboardShortcuts();
  useSuspendShortcuts(isSuspended);
  registerShortcut("screen", everywhere({ key: "F8" }));
  onShortcutPressed({ shortcut: "screen", handler: onScreenKey });
  return null;
}

// Clearing the flag ends the suspension, so the first F8 counts. Unmounting removes the handler,
// so the second doesn't, and the total stays 1.
it("binds and suspends while a component is mounted", async () => {
  const screen = await render(<Screen isSuspended />);
  expect(isShortcutsSuspended()).toBe(true);
  await screen.rerender(<Screen isSuspended={false} />);
  press({ key: "F8" });
  await screen.unmount();
  press({ key: "F8" });
  expect(onScreenKey).toHaveBeenCalledTimes(1);
});

function Part({ handler }: { handler: () => void }) {
  useShortcut("layered", handler);
  return null;
}

// The first F9 finds no dialog and runs the page's handler. The second finds one, so the page's
// handler is skipped and only the one under `InDialogContext` runs: one call each.
it("reaches only what is inside a dialog while one is open", async () => {
  const [onPage, inDialog] = [vi.fn(), vi.fn()];
  shortcutRegistry().registerShortcut("layered", everywhere({ key: "F9" }));
  // The page's part keeps its place in the fragment with or without a dialog, so React keeps it
  // mounted and its handler stays bound.
  const renderPage = (dialog?: ReactNode) => (
    <>
      <Part handler={onPage} />
      {dialog}
    </>
  );
  const screen = await render(renderPage());
  press({ key: "F9" });
  await screen.rerender(
    renderPage(
      <div role="dialog" aria-modal="true">
        <InDialogContext value={true}>
          <Part handler={inDialog} />
        </InDialogContext>
      </div>,
    ),
  );
  press({ key: "F9" });
  expect([onPage, inDialog].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

it("leaves typing and dialogs alone, and runs once for a held key", async () => {
  const action = vi.fn();
  const guarded = guardShortcutHandler(action);
  const screen = await render(<input type="search" aria-label="Search" />);
  // Hides the outer `press`: it calls the guarded handler directly, without the registry or any
  // dispatching.
  const press = (init: KeyboardEventInit) => guarded(new KeyboardEvent("keydown", init));

  screen.getByRole("searchbox").element().focus();
  press({ key: "[" });
  expect(action).toHaveBeenCalledTimes(0);
  press({ key: "[", ctrlKey: true });
  press({ key: "[", ctrlKey: true, repeat: true });
  expect(action).toHaveBeenCalledTimes(1);
  // Replaces the search field, so only the dialog is left to hold the handler back. The count is
  // cumulative and must stay at 1.
  await screen.rerender(<div role="dialog" aria-modal="true" />);
  press({ key: "[", ctrlKey: true });
  expect(action).toHaveBeenCalledTimes(1);
});
