/*
 * Renders the whole report against the sandbox. Both usage requests fail at first and a single
 * retry has to bring back the cards and the table; then the raw table has to stay on its page
 * while it is folded and unfolded.
 */
import { expect, test } from "vitest";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { ApiUsageReport } from "./ApiUsageReport";

test("recovers as a whole after a failure, and keeps its place in the raw data", async () => {
  await openWorkspace({ history: true });
  // Each fault is used up after one request, so the retry gets through.
  await sandbox.setFaults({ fail: ["report", "response_summary"].map((match) => ({ match, status: 400, times: 1 })) });
  const screen = await renderScreen(<ApiUsageReport />);
  const total = screen.getByRole("radio", { name: "Total" });
  await expect.element(total).toHaveTextContent("N/A");
  await screen.getByRole("button", { name: "Try again" }).first().click();
  await expect.element(total).toHaveTextContent(/\d/);
  // A day without requests has a column too.
  await expect.poll(() => screen.getByRole("columnheader").elements()).toHaveLength(31);

  await screen.getByRole("tab", { name: "Raw data" }).click();
  await screen.getByRole("button", { name: "Next page" }).click();
  const fold = screen.getByRole("button", { name: "Breakdown" });
  await fold.click();
  await fold.click();
  // The second page at 25 rows a page.
  await expect.element(screen.getByText(/^26–50 of/)).toBeVisible();
});
