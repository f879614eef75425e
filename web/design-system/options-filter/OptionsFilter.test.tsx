/*
 * Tests the filter in a browser: through its own example, where a choice is made and removed, and
 * through `DistributionFilter`, where a mock receives the choice.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { DistributionFilter } from "../distribution-filter/DistributionFilter";
import { NothingChosen } from "./OptionsFilter.example";

test("one of the options is chosen, and removed again", async () => {
  await render(<NothingChosen />);
  const chip = page.getByRole("group", { name: "Assignment" });
  await expect.element(chip).toHaveTextContent("Assignment");
  // Names match by substring, so "Remove Assignment filter" would match as well.
  await userEvent.click(chip.getByRole("button", { name: "Assignment" }).last());
  // This option's value is `false`, so the test also proves that a falsy value counts as a choice.
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "Not assigned" }));
  await expect.element(chip).toHaveTextContent("Assignment Not assigned");
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  await userEvent.hover(chip);
  await userEvent.click(page.getByRole("button", { name: "Remove Assignment filter" }));
  // Removing the value must not open the menu as a side effect.
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  await expect.element(chip).not.toHaveTextContent("Not assigned");
});

test("a report turns from days to hours", async () => {
  const onChange = vi.fn();
  await render(<DistributionFilter value="daily" onChange={onChange} />);
  await userEvent.click(page.getByRole("button", { name: "Daily" }));
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "Hourly" }));
  // The menu has to close although the mock leaves `value` at "daily".
  expect(onChange).toHaveBeenCalledExactlyOnceWith("hourly");
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
});
