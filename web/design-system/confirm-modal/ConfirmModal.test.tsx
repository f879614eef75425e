/*
 * Checks the dialog while its action is pending, after it fails and after it succeeds too late.
 * `startDeleting` brings a dialog to the pending state and hands out the promise, so that each
 * test decides when and how it settles.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { deferred } from "@/foundation/async/promise-utils";
import { useToastStore } from "../toast/toasts";
import { ConfirmModal } from "./ConfirmModal";

const confirm = page.getByRole("button", { name: "Delete" });
const toasts = () => useToastStore.getState().toasts.map(({ content }) => content);

async function startDeleting() {
  const request = deferred();
  const onClose = vi.fn();
  // Only the first call returns the pending promise; a second one returns undefined, which counts
  // as success at once.
  const onConfirm = vi.fn().mockReturnValueOnce(request.promise);
  const screen = await render(
    <ConfirmModal
      title="Sure?"
      confirmLabel="Delete"
      successMessage="Deleted."
      errorMessage="Not deleted."
      {...{ onConfirm, onClose }}
    />,
  );
  await confirm.click();
  return { request, onClose, screen };
}

// The store is shared by the whole module, so toasts left by one test would show up in the next.
beforeEach(() => useToastStore.setState({ toasts: [] }));

test("stays open while the action runs and after it fails, and closes after a second try", async () => {
  const { request, onClose } = await startDeleting();
  await expect.element(page.getByRole("button", { name: "Cancel" })).toBeDisabled();
  // Escape has to be ignored while the action runs.
  await userEvent.keyboard("{Escape}");
  request.reject(new Error("offline"));
  await expect.poll(toasts).toEqual(["Not deleted."]);
  expect(onClose).not.toHaveBeenCalled();

  await confirm.click();
  await expect.poll(() => onClose).toHaveBeenCalledOnce();
  expect(toasts()).toEqual(["Not deleted.", "Deleted."]);
});

test("a late success doesn't close the dialog that has replaced it", async () => {
  const { request, onClose, screen } = await startDeleting();
  await screen.unmount();
  request.resolve();
  // Waiting for the toast first proves that the success was handled, so the check on `onClose`
  // doesn't pass merely by being early.
  await expect.poll(toasts).toEqual(["Deleted."]);
  expect(onClose).not.toHaveBeenCalled();
});
