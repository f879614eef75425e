/*
 * Checks that text begun while a dialog is saving and continued right after it closes arrives in
 * the message field in the order of typing. The dialog's busy button marks the saving, and the
 * rerender without the dialog ends it.
 */
import { expect, onTestFinished, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { followSaving } from "@/design-system/focus/follow-saving";
import { requestComposerFocus, takeComposerFocusRequest } from "./composer-focus";

test("a text that is begun while a dialog saves reaches the next conversation in order", async () => {
  // The page has opened with a conversation, in which something was clicked.
  requestComposerFocus();
  // Ends the request, but its listeners stay on the window and also get the keys typed later.
  window.dispatchEvent(new Event("pointerdown"));
  onTestFinished(followSaving());
  const message = <textarea aria-label="Message" />;
  const { rerender } = await render(
    <>
      {message}
      <div role="dialog" aria-modal="true">
        <button type="button" aria-busy="true">
          Transfer
        </button>
      </div>
    </>,
  );
  await userEvent.keyboard("Hello, ");
  await rerender(message);
  requestComposerFocus();
  // At once, before the text is repeated.
  document.body.dispatchEvent(new KeyboardEvent("keydown", { key: "o", bubbles: true, cancelable: true }));
  await new Promise((resolve) => setTimeout(resolve, 100));
  // The request named no conversation, so whichever asks first may take it.
  expect(takeComposerFocusRequest("next")).toBe(true);
  const field = page.getByRole("textbox");
  field.element().focus();
  await expect.element(field).toHaveValue("Hello, o");
});
