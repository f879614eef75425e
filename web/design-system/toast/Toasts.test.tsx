import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Toasts } from "./Toasts";
import { removeToast, showToast, updateToast, useToastStore } from "./toasts";

afterEach(() => {
  vi.useRealTimers();
  useToastStore.setState({ toasts: [] });
});

test("a toast shows, changes in place and goes when it is closed", async () => {
  const screen = await render(<Toasts />);
  const id = showToast({ kind: "error", content: "Couldn't save" });
  showToast({ kind: "info", content: "Another" });
  await expect.element(screen.getByRole("alert")).toHaveTextContent("Couldn't save");
  updateToast(id, "Still couldn't save");
  await expect.element(screen.getByRole("alert")).toHaveTextContent("Still couldn't save");
  expect(useToastStore.getState().toasts.map((toast) => toast.content)).toEqual(["Still couldn't save", "Another"]);
  await userEvent.click(screen.getByRole("alert").getByRole("button", { name: "Close" }));
  await expect.element(screen.getByRole("alert")).not.toBeInTheDocument();
  removeToast(id);
});

test("toasts leave by themselves, but not under the pointer and not persistent ones", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  await render(<Toasts />);
  showToast({ kind: "success", content: "Saved" });
  showToast({ kind: "warning", content: "Offline", persistent: true, removable: false });
  const contents = () => useToastStore.getState().toasts.map((toast) => toast.content);
  await vi.waitFor(() => expect(document.querySelectorAll("[role=status]")).toHaveLength(1));
  const list = document.querySelector("[data-toasts]");
  const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  list?.dispatchEvent(new MouseEvent("mouseover", { bubbles: true }));
  await nextFrame();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(contents()).toEqual(["Saved", "Offline"]);
  list?.dispatchEvent(new MouseEvent("mouseout", { bubbles: true, relatedTarget: document.body }));
  await nextFrame();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(contents()).toEqual(["Offline"]);
  expect(document.querySelector("[role=alert] button")).toBeNull();
});

test("an action runs, and closes its toast only when told to", async () => {
  const retry = vi.fn();
  const screen = await render(<Toasts />);
  showToast({ kind: "info", content: "a", action: { label: "Stay", onClick: retry } });
  showToast({ kind: "info", content: "b", action: { label: "Retry", onClick: retry, closesOnClick: true } });
  await userEvent.click(screen.getByRole("button", { name: "Stay" }));
  await userEvent.click(screen.getByRole("button", { name: "Retry" }));
  expect(retry).toHaveBeenCalledTimes(2);
  expect(useToastStore.getState().toasts.map((toast) => toast.content)).toEqual(["a"]);
});
