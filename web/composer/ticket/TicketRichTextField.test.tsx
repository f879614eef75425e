import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { TicketRichTextField } from "./TicketRichTextField";

/** Like a form, it handles the blur asynchronously and renders everything when another field is entered. */
function TwoFields() {
  const [count, setCount] = useState(0);
  return (
    <>
      <TicketRichTextField
        aria-label="Text"
        initialValue={[{ type: "paragraph", children: [{ text: "" }] }]}
        hasError={count < 0}
        onChange={vi.fn()}
        onBlur={async () => {}}
      />
      <input aria-label="Next" onFocus={() => setCount(count + 1)} />
    </>
  );
}

test("leaves the focus to the next field, though the form renders meanwhile", async () => {
  const screen = await renderInApp(<TwoFields />);
  await screen.getByRole("textbox", { name: "Text" }).click();
  await userEvent.keyboard("Hello");
  const next = screen.getByLabelText("Next");
  (next.element() as HTMLInputElement).focus();
  await userEvent.keyboard("World");
  await expect.element(next).toHaveValue("World");
});
