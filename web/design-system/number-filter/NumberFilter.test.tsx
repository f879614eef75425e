import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Between } from "./NumberFilter.example";

const chip = () => page.getByRole("group", { name: "Visits" });
const field = (name: string) => page.getByRole("textbox", { name }).or(page.getByRole("spinbutton", { name }));

test("a range is applied when it is whole and in order", async () => {
  await render(<Between />);
  await userEvent.click(chip().getByRole("button", { name: "3–10" }));
  await userEvent.fill(field("To"), "2");
  await userEvent.keyboard("{Enter}{Escape}");
  await expect.element(chip()).toHaveTextContent("Visits is between 3–10");

  await userEvent.click(chip().getByRole("button", { name: "3–10" }));
  await userEvent.fill(field("To"), "20");
  await userEvent.keyboard("{Enter}");
  await userEvent.click(page.getByRole("button", { name: "Filter list header" }));
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "is at least" }));
  await expect.element(chip()).toHaveTextContent("Visits is at least 3");
  await expect.element(field("Visits is at least")).toHaveFocus();
  await userEvent.keyboard("5{Enter}");
  await expect.element(chip()).toHaveTextContent("Visits is at least 5");
});
