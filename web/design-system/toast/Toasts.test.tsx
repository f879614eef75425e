/*
 * Drives the toasts in a real browser, mostly through the store's own functions with `Toasts`
 * rendered, and checks both what is on screen and what the store holds. The store is a
 * module-level singleton shared by every test here, so it is emptied after each one. The expiry
 * tests fake the clock before anything is rendered, since a timer that was set on the real clock
 * wouldn't move with `advanceTimersByTimeAsync`. The focus tests depend on the order of the
 * buttons in the page and on which element had the focus when Tab was pressed.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ToastList } from "./ToastList";
import { Toasts } from "./Toasts";
import { removeToast, showToast, updateToast, useToastStore } from "./toasts";

afterEach(() => {
  // The expiry tests fake the clock and don't restore it themselves.
  vi.useRealTimers();
  // `setState` merges, so the store keeps its actions and loses only its toasts. Without this the
  // persistent "Offline" toast would still be there in the next test.
  useToastStore.setState({ toasts: [] });
});

test("a toast shows, changes in place and goes when it is closed", async () => {
  const screen = await render(<Toasts />);
  const id = showToast({ kind: "error", content: "Couldn't save" });
  showToast({ kind: "info", content: "Another" });
  await expect.element(screen.getByRole("alert")).toHaveTextContent("Couldn't save");
  updateToast(id, "Still couldn't save");
  await expect.element(screen.getByRole("alert")).toHaveTextContent("Still couldn't save");
  // `updateToast` maps over the list, so the changed toast keeps its id and its place before
  // "Another".
  expect(useToastStore.getState().toasts.map((toast) => toast.content)).toEqual(["Still couldn't save", "Another"]);
  await userEvent.click(screen.getByRole("alert").getByRole("button", { name: "Close" }));
  await expect.element(screen.getByRole("alert")).not.toBeInTheDocument();
  // The id is already gone by now. Removing it again filters out nothing and must not throw.
  removeToast(id);
});

test("a toast that leaves isn't drawn anew, or a screen reader would announce it again", async () => {
  const screen = await render(<Toasts />);
  const id = showToast({ kind: "error", content: "Couldn't save" });
  // The toast has to be drawn before the observer starts, or its own arrival would count as an
  // added node.
  await expect.element(screen.getByRole("alert")).toBeVisible();
  const added: Node[] = [];
  const observer = new MutationObserver((changes) => {
    for (const { addedNodes } of changes) added.push(...addedNodes);
  });
  // The list is portalled into the body, outside the rendered container, so the whole body is
  // watched.
  observer.observe(document.body, { childList: true, subtree: true });
  removeToast(id);
  await expect.element(screen.getByRole("alert")).not.toBeInTheDocument();
  observer.disconnect();
  expect(added).toEqual([]);
});

describe("toasts expire", () => {
  // Reads the store, which drops a toast at once, whatever the list still draws.
  const contents = () => useToastStore.getState().toasts.map((toast) => toast.content);

  test("but not while the keyboard is on a button", async () => {
    // The expiry uses just these two functions. Everything else, such as `Date` and animation
    // frames, stays real.
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    const screen = await render(<Toasts />);
    showToast({ kind: "error", content: "Couldn't save", action: { label: "Try again", onClick: vi.fn() } });
    await expect.element(screen.getByRole("alert")).toBeVisible();
    await userEvent.tab();
    await expect.element(screen.getByRole("button", { name: "Try again" })).toHaveFocus();
    // With an action the first check comes at 8 s, then one every second up to 20 s. Each finds
    // `:focus-visible` in the list and sets the next.
    await vi.advanceTimersByTimeAsync(20_000);
    expect(contents()).toEqual(["Couldn't save"]);
  });

  test("but not under the pointer, and not persistent ones", async () => {
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    const screen = await render(<Toasts />);
    showToast({ kind: "success", content: "Saved" });
    showToast({ kind: "warning", content: "Offline", persistent: true, removable: false });
    await userEvent.hover(screen.getByText("Saved"));
    // "Saved" is due at 5 s, but each check up to 20 s finds the list hovered. "Offline" has no
    // timer at all.
    await vi.advanceTimersByTimeAsync(20_000);
    expect(contents()).toEqual(["Saved", "Offline"]);
    await userEvent.unhover(screen.getByText("Saved"));
    // Leaving the list removes nothing by itself. The check that is already pending, at most a
    // second away, does.
    await vi.advanceTimersByTimeAsync(20_000);
    expect(contents()).toEqual(["Offline"]);
    expect(document.querySelector("[role=alert] button")).toBeNull();
  });

  test("also after the one under the pointer was closed", async () => {
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    const screen = await render(<Toasts />);
    showToast({ kind: "success", content: "First" });
    showToast({ kind: "success", content: "Second" });
    await userEvent.click(screen.getByRole("button", { name: "Close" }).last());
    // Well short of the 5 s that "First" has, so only the closed toast can be missing.
    await vi.advanceTimersByTimeAsync(1000);
    await expect.element(screen.getByText("Second")).not.toBeInTheDocument();
    // The pointer hasn't moved and no leave event comes, so wait until the browser itself no
    // longer counts the list as hovered.
    await expect.poll(() => document.querySelector("[data-toasts]:hover")).toBeNull();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(contents()).toEqual([]);
  });

  test("a new message restarts the timer", async () => {
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    const screen = await render(<Toasts />);
    const id = showToast({ kind: "info", content: "1 of 2 files" });
    await expect.element(screen.getByText("1 of 2 files")).toBeVisible();
    await vi.advanceTimersByTimeAsync(4000);
    updateToast(id, "2 of 2 files");
    // The timer restarts in an effect, so the new text must be rendered before the clock moves on.
    await expect.element(screen.getByText("2 of 2 files")).toBeVisible();
    await vi.advanceTimersByTimeAsync(4000);
    // 8 s after the start: the first timer would have ended at 5 s, the restarted one runs from 4
    // s to 9 s.
    expect(contents()).toEqual(["2 of 2 files"]);
    await vi.advanceTimersByTimeAsync(4000);
    expect(contents()).toEqual([]);
  });
});

test("an action runs, and closes its toast only when told to", async () => {
  const retry = vi.fn();
  const screen = await render(<Toasts />);
  showToast({ kind: "info", content: "a", action: { label: "Stay", onClick: retry } });
  showToast({ kind: "info", content: "b", action: { label: "Retry", onClick: retry, closesOnClick: true } });
  await userEvent.click(screen.getByRole("button", { name: "Stay" }));
  await userEvent.click(screen.getByRole("button", { name: "Retry" }));
  // Both buttons share one mock, hence two calls.
  expect(retry).toHaveBeenCalledTimes(2);
  expect(useToastStore.getState().toasts.map((toast) => toast.content)).toEqual(["a"]);
});

test("the next Tab from a button reaches a toast's, and leads back to where it was", async () => {
  const screen = await render(
    <>
      <input aria-label="Field" />
      <button type="button">One</button>
      <button type="button">Two</button>
      <button type="button">Three</button>
      <Toasts />
    </>,
  );
  const button = (name: string) => screen.getByRole("button", { name });
  // `onClick` is read when `add` runs, so its declaration on the next line comes early enough.
  const add = () => showToast({ kind: "info", content: "a", action: { label: "View", onClick, closesOnClick: true } });
  const onClick = vi.fn();
  await screen.getByRole("textbox").click();
  add();
  await expect.element(button("View")).toBeVisible();
  // The focus is in a text field, so this Tab isn't diverted to the toast and goes on to "One".
  await userEvent.tab();
  await expect.element(button("One")).toHaveFocus();
  // Tab on "One" jumps to the toast and remembers "One" as the origin. Tab on "Close", the last
  // control, leads back there. The origin is now set, so the next Tab moves on to "Two" as usual.
  for (const name of ["View", "Close", "One", "Two"]) {
    await userEvent.tab();
    await expect.element(button(name)).toHaveFocus();
  }
  // Without a toast that has an action the key listener goes, and the remembered origin with it.
  // The next toast starts afresh from "Two".
  useToastStore.setState({ toasts: [] });
  await expect.element(button("View")).not.toBeInTheDocument();

  add();
  await expect.element(button("View")).toBeVisible();
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  expect(onClick).toHaveBeenCalledOnce();
  await expect.element(button("Two")).toHaveFocus();
});

test("a menu opens over a list in the flow of the page", async () => {
  const screen = await render(
    <>
      <div data-testid="menu" style={{ position: "fixed", inset: 0, zIndex: "var(--stacking-context-dropdown)" }} />
      <ToastList toasts={[{ id: "1", kind: "error", content: "Couldn't upload a.txt." }]} />
    </>,
  );
  // One pixel in from the corner, so that the point lies within the text's box.
  const { x, y } = screen.getByText("Couldn't upload a.txt.").element().getBoundingClientRect();
  expect(document.elementFromPoint(x + 1, y + 1)).toBe(screen.getByTestId("menu").element());
});

test("closed by keyboard, a toast gives the focus back to where it came from", async () => {
  const screen = await render(
    <>
      <button type="button">One</button>
      <button type="button">Two</button>
      <Toasts />
    </>,
  );
  showToast({ kind: "error", content: "Couldn't save" });
  const close = screen.getByRole("button", { name: "Close" });
  await expect.element(close).toBeVisible();
  // This toast has no action, so Tab isn't diverted. "Close" simply follows "Two", as the list is
  // portalled to the end of the body.
  screen.getByRole("button", { name: "Two" }).element().focus();
  await userEvent.tab();
  await expect.element(close).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(close).not.toBeInTheDocument();
  await expect.element(screen.getByRole("button", { name: "Two" })).toHaveFocus();
});
