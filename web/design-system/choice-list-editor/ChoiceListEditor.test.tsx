/*
 * Drives the example's three choices inside a form to check what Enter does in them.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Choices } from "./ChoiceListEditor.example";

test("Enter leads from choice to choice, adds one after the last, and submits no form", async () => {
  const onSubmit = vi.fn((event) => event.preventDefault());
  await render(
    <form onSubmit={onSubmit}>
      <Choices />
      <button type="submit">Save</button>
    </form>,
  );
  // Starts in the second of three, so the first Enter moves to the last. That one has text, so the
  // next Enter adds a fourth.
  await page.getByRole("textbox").nth(1).click();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("textbox").nth(2)).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("textbox").nth(3)).toBeVisible();
  expect(onSubmit).not.toHaveBeenCalled();
});
