/*
 * Walks through `WithPresets` as a user would, choosing first a preset and then two days, and
 * reads the result from the chip.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { WithPresets } from "./DateFilter.example";

beforeEach(() => page.viewport(900, 700));

test("a period is chosen by its name or on the calendar, and shows on the chip", async () => {
  await render(<WithPresets />);
  const chip = page.getByRole("group", { name: "Created" });
  await userEvent.click(chip.getByRole("button", { name: "Select date range" }));
  await userEvent.click(page.getByRole("option", { name: "Last 7 days" }));
  // The seven days include today: June 11 to 17.
  await expect.element(chip).toHaveTextContent(/^Created Jun 11\s–\s17$/);
  await userEvent.click(chip.getByRole("button", { name: /Jun 11/ }));
  // Names match by part, so the comma keeps June 20 to 29 from matching "June 2".
  await userEvent.click(page.getByRole("button", { name: "June 2," }));
  await userEvent.click(page.getByRole("button", { name: "June 5," }));
  await expect.element(chip).toHaveTextContent(/^Created Jun 2\s–\s5$/);
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});
