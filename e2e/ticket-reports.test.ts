/*
 * Compares an exported file with the chart it belongs to, then follows a team filter from report
 * to report. The total on the page is the yardstick: it must change with the filter and equal the
 * sum of the exported counts.
 */
import { readFile } from "node:fs/promises";
import { expect, test } from "./support/test";

test("a team lead exports the new tickets of a team, and follows that team through the ticket reports", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.reset({ history: true });
  const card = (name: string) => page.getByRole("region", { name, exact: true });
  await page.goto("reports/tickets/new-tickets");
  const total = card("New tickets").getByTestId("chart-legend");
  const unfiltered = await total.innerText();
  await page.getByTestId("filters-picker").click();
  await page.getByRole("menuitemcheckbox", { name: "Team", exact: true }).click();
  await page.getByRole("option", { name: "General" }).click();
  await page.keyboard.press("Escape");
  // Waits until the filter shows in the total, or the export could still cover every team.
  await expect(total).not.toHaveText(unfiltered);

  const download = page.waitForEvent("download");
  await card("Ticket sources").getByRole("button", { name: "Export CSV" }).click();
  const file = await download;
  expect(file.suggestedFilename()).toMatch(/^ticket_sources_/);
  // Picks the quoted numbers that follow a comma: ,"12" and ,"3" give 12 and 3, so the total must
  // read 15. Without any number the reduce below throws and the test fails.
  const counts = [...(await readFile(await file.path(), "utf8")).matchAll(/,"(\d+)"/g)].map(([, count]) =>
    Number(count),
  );
  await expect(total).toHaveText(String(counts.reduce((sum, count) => sum + count)));

  await page.getByRole("button", { name: "Team performance" }).click();
  for (const title of ["Resolved tickets", "Ticket response time", "Ticket resolution time", "Ticket handling time"]) {
    await page.getByRole("link", { name: title }).click();
    await expect(page.getByRole("heading", { name: title, level: 1 })).toBeVisible();
    // Just the heading and one team may be listed, so the filter was carried along to the report.
    await expect(card("Per team").getByRole("row")).toHaveText([/^Team/, /^General/]);
  }
});
