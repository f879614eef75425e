/*
 * Exercises how the response of a failed test is shown and copied. The first test drives the JSON
 * tree alone, opening its list step by step and then toggling its long text. The second goes
 * through the alert's popover, with a clipboard that fails once and then accepts the same click.
 */
import { expect, test, vi } from "vitest";
import { renderInApp } from "@/testing/render-in-app";
import { JsonTree } from "./JsonTree";
import { TestErrorAlert } from "./TestErrorAlert";

test("a long list opens in steps, and a long text on demand", async () => {
  // The two texts sit on either side of the limit: 300 characters are shown whole, 301 are cut.
  // The lookup for "show all" below therefore finds a single button.
  const value = { list: Array.from({ length: 120 }, (_, at) => at), short: "a".repeat(300), long: "b".repeat(301) };
  const screen = await renderInApp(<JsonTree value={value} />);
  const more = screen.getByRole("button", { name: /^Show/ });
  await more.click();
  await expect.element(more).toHaveTextContent("Show 20 more (20 remaining)");
  await more.click();
  await expect.element(screen.getByText("119: 119")).toBeVisible();
  await expect.element(more).not.toBeInTheDocument();
  // The pattern covers both labels, so the same locator still finds the button after its text has
  // changed.
  const whole = screen.getByRole("button", { name: /show (all|less)/ });
  await expect.element(whole).toHaveTextContent("show all 301 characters");
  await whole.click();
  await expect.element(screen.getByText("b".repeat(301))).toBeVisible();
  await expect.element(whole).toHaveTextContent("show less");
  await screen.getByRole("button", { name: /^list/ }).click();
  await expect.element(screen.getByText("[…] 120 items")).toBeVisible();
});

test("the response can be copied, and says when that fails", async () => {
  // The rejection holds for one call; the retry gets its own resolved value below.
  const write = vi.spyOn(navigator.clipboard, "writeText").mockRejectedValueOnce(new Error("Denied"));
  const screen = await renderInApp(<TestErrorAlert message="Failed" responseBody={{ a: 1 }} />);
  await screen.getByRole("button", { name: "Details" }).click();
  const copy = screen.getByRole("button", { name: "Copy" });
  await copy.click();
  await expect.element(screen.getByText("Couldn't copy")).toBeVisible();
  write.mockResolvedValueOnce();
  await copy.click();
  await expect.element(screen.getByRole("button", { name: "Copied" })).toBeVisible();
  expect(write).toHaveBeenLastCalledWith('{\n  "a": 1\n}');
});
