/*
 * Tests in a real browser where the focus and the caret end up in `TicketRichTextField`, since
 * both depend on how the browser and Slate work together. One test leaves the field while its form
 * renders, the other clicks on images and types on.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { TicketRichTextField } from "./TicketRichTextField";

/** Like a form, it handles the blur asynchronously and renders everything when another field is entered. */
function TwoFields() {
  // The count only grows, so `hasError` stays false; what matters is that entering the second
  // field renders the first one again.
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
  // If the editor fetched the focus back, some or all of the letters would land there instead.
  await expect.element(next).toHaveValue("World");
});

test("after a click on an image, typing goes on behind it or above the signature, and Ctrl+A selects all", async () => {
  const url = "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg'/%3E";
  const image = { type: "image" as const, url, alt: "Fern", width: "40", height: "20", children: [{ text: "" }] };
  const write = (before: string, after: string) => ({
    type: "paragraph" as const,
    children: [{ text: before }, image, { text: after }],
  });
  const signature = { type: "paragraph" as const, signature: true, children: [write("Nora", "")] };
  const screen = await renderInApp(
    <TicketRichTextField
      aria-label="Text"
      initialValue={[write("Dear ", "Ann"), signature]}
      hasError={false}
      onChange={vi.fn()}
    />,
  );
  const images = screen.getByRole("img", { name: "Fern" });
  // The last image is the signature's. What is typed after this click must go to the end of the
  // text above: "Ann" becomes "Ann,", and "hi" gets a line of its own before "Nora".
  await images.last().click();
  await userEvent.keyboard(",{Enter}hi");
  // This image stands in the text itself, so "Jo " goes right behind it, before "Ann,".
  await images.first().click();
  await userEvent.keyboard("Jo ");
  await expect.element(screen.getByRole("textbox")).toHaveTextContent(/^Dear\W+Jo Ann,\W*hi\W*Nora\W*$/);
  await images.last().click();
  await userEvent.keyboard("{Control>}a{/Control}{Backspace}");
  // Nothing but non-word characters may remain, so the signature has to be gone too, not just the
  // clicked image.
  await expect.element(screen.getByRole("textbox")).toHaveTextContent(/^\W*$/);
});
