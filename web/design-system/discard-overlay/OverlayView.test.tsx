import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { deferred } from "@/foundation/async/promise-utils";
import { ActionMenu } from "../action-menu/ActionMenu";
import { useOptimisticStatusToggle } from "../interaction/use-optimistic-status-toggle";
import { WithAForm } from "./OverlayView.example";
import { useDiscardOverlay } from "./use-discard-overlay";
import { useEscapeToClose } from "./use-escape-to-close";

test("Escape leaves an empty form, but asks before it loses anything, and closes an open list first", async () => {
  const screen = await render(<WithAForm />);
  const [open, field] = [screen.getByRole("button", { name: "Create webhook" }), screen.getByLabelText("Address")];
  await open.click();
  await screen.getByRole("combobox").click();
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByRole("listbox")).not.toBeInTheDocument();
  await expect.element(field).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(field).not.toBeInTheDocument();

  await open.click();
  await userEvent.keyboard("https://{Escape}");
  await expect.element(screen.getByRole("dialog")).toBeVisible();
  // The key that closes the dialog is released only after the dialog is gone.
  await userEvent.keyboard("{Escape}");
  await new Promise((resolve) => setTimeout(resolve, 50));
  await expect.element(screen.getByRole("dialog")).not.toBeInTheDocument();
  await expect.element(field).toHaveValue("https://");
  await screen.getByRole("button", { name: "Close" }).click();
  await screen.getByText("Discard webhook").click();
  await expect.element(field).not.toBeInTheDocument();
});

function Overlay({ onClose }: { onClose: () => void }) {
  useEscapeToClose({ isEnabled: true, onClose });
  return (
    <>
      <ActionMenu options={[{ key: "copy", element: "Copy" }]} triggerRenderer={<button type="button">More</button>} />
      <input aria-label="Name" onKeyDown={(event) => event.stopPropagation()} />
    </>
  );
}

test("Escape that closes a menu or belongs to an editor leaves the overlay open", async () => {
  const onClose = vi.fn();
  const screen = await render(<Overlay onClose={onClose} />);
  await screen.getByText("More").click();
  await expect.element(screen.getByRole("menu")).toBeVisible();
  await userEvent.keyboard("{ArrowDown}{Escape}");
  await expect.element(screen.getByRole("menu")).not.toBeInTheDocument();
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("{Escape}");
  expect(onClose).not.toHaveBeenCalled();
  (document.activeElement as HTMLElement).blur();
  await userEvent.keyboard("{Escape}");
  expect(onClose).toHaveBeenCalledOnce();
});

test.each([
  [{ isFormStep: true, isDirty: true, isPending: true }, false, 0],
  [{ isFormStep: false, isDirty: true }, false, 1],
  [{ isFormStep: true, isDirty: true }, true, 0],
])("with %j it asks: %s", async (options, isAsked, timesLeft) => {
  const onBack = vi.fn();
  const { result, act } = await renderHook(() => useDiscardOverlay({ ...options, onBack }));
  await act(() => result.current.onBackAttempt());
  expect(result.current.isDiscardModalOpen).toBe(isAsked);
  expect(onBack).toHaveBeenCalledTimes(timesLeft);
});

test("a switch shows its new position while the request runs, and the stored one after a failure", async () => {
  const { result, act } = await renderHook(() => useOptimisticStatusToggle());
  const request = deferred();
  let outcome: Promise<unknown> = Promise.resolve();
  await act(() => {
    outcome = result.current.toggleStatus("hook", true, () => request.promise).catch((error: Error) => error.message);
  });
  expect([result.current.getStatus("hook", false), result.current.isToggling("hook")]).toEqual([true, true]);
  await act(async () => {
    request.reject(new Error("Offline"));
    await outcome;
  });
  expect([result.current.getStatus("hook", false), result.current.isToggling("hook")]).toEqual([false, false]);
});
