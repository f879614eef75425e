/*
 * Tests the ways out of an overlay: which Escape presses count, and when the user is asked first.
 * Two tests press real keys, because the Escape hook judges a press when the key goes down but
 * closes only when it is released. The last one calls the discard hook directly.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { ActionMenu } from "../action-menu/ActionMenu";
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
  // The first Escape was spent on the open list. This one finds no inner layer and an empty
  // address, so the form goes without a question.
  await userEvent.keyboard("{Escape}");
  await expect.element(field).not.toBeInTheDocument();

  await open.click();
  // The address field focuses itself when the form opens, so the typing lands there without a
  // click.
  await userEvent.keyboard("https://{Escape}");
  await expect.element(screen.getByRole("dialog")).toBeVisible();
  // The key that closes the dialog is released only after the dialog is gone.
  await userEvent.keyboard("{Escape}");
  // Gives a wrongly handled release the time to open the dialog again; without the wait the next
  // check could pass too early.
  await new Promise((resolve) => setTimeout(resolve, 50));
  await expect.element(screen.getByRole("dialog")).not.toBeInTheDocument();
  await expect.element(field).toHaveValue("https://");
  await screen.getByRole("button", { name: "Close" }).click();
  await screen.getByText("Discard webhook").click();
  await expect.element(field).not.toBeInTheDocument();
});

/**
 * The input acts like an editor that handles its own keys: it stops the keydown, which then
 * doesn't reach the hook's bubbling listener on the document.
 */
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
  // With the input no longer focused, nothing stops the key on its way to the document, and the
  // overlay closes.
  (document.activeElement as HTMLElement).blur();
  await userEvent.keyboard("{Escape}");
  expect(onClose).toHaveBeenCalledOnce();
});

// Each row holds the options, whether the question opens, and how often `onBack` runs. While
// pending, neither happens; outside the form step even a dirty overlay is left at once; a dirty
// form asks.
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
