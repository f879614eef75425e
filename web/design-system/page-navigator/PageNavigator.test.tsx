/*
 * Tests the navigator through its examples: paging forward to the end, and the state at the start.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { OnePage, PageOfPages, RangeOfRecords } from "./PageNavigator.example";

const next = () => page.getByRole("button", { name: "Next page" });

test("leads to the last page and no further", async () => {
  await render(<RangeOfRecords />);
  // The 95 records at 20 a page make five pages, so four clicks lead from the first to the last,
  // which holds only 15.
  for (const range of ["21–40 of 95", "41–60 of 95", "61–80 of 95", "81–95 of 95"]) {
    await userEvent.click(next());
    await expect.element(page.getByText(range)).toBeVisible();
  }
  await expect.element(next()).toBeDisabled();
  await expect.element(page.getByRole("button", { name: "Previous page" })).toBeEnabled();
});

// Covers both labels, and an empty list.
test.each([
  [PageOfPages, "Page 1 of 5"],
  [OnePage, "0–0 of 0"],
])("begins at the first page", async (Example, label) => {
  await render(<Example />);
  await expect.element(page.getByText(label)).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Previous page" })).toBeDisabled();
});
