/*
 * Renders one text field for a series of owners and compares DOM elements by identity, which shows
 * whether React kept the component or mounted a new one.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { ReuseUntouched } from "./ReuseUntouched";

function Note({ owner }: { owner: string }) {
  // This state lives as long as the mounted component, so a reused field would show the previous
  // owner's text.
  const [text, setText] = useState("");
  return <input aria-label={`Note for ${owner}`} value={text} onChange={(event) => setText(event.target.value)} />;
}

const noteFor = (owner: string) => (
  <ReuseUntouched owner={owner}>
    <Note owner={owner} />
  </ReuseUntouched>
);

test("the next owner gets the same element until somebody has touched it, and never its input", async () => {
  const screen = await renderInApp(noteFor("Ada"));
  const first = page.getByRole("textbox").element();
  await screen.rerender(noteFor("Ben"));
  expect(page.getByLabelText("Note for Ben").element()).toBe(first);

  // Filling focuses the field, which marks it as touched. Cleo therefore gets a new key, and since
  // her field stays untouched, Dan takes it over.
  await page.getByRole("textbox").fill("Call back");
  await screen.rerender(noteFor("Cleo"));
  await expect.element(page.getByLabelText("Note for Cleo")).toHaveValue("");
  const second = page.getByRole("textbox").element();
  expect(second).not.toBe(first);
  await screen.rerender(noteFor("Dan"));
  expect(page.getByRole("textbox").element()).toBe(second);
});
