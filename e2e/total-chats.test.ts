/*
 * Compares the same chat counts in three places: the chart or heat map, the exported CSV and the
 * archive list that opens from them. The chart's accessible value supplies the expected number, so
 * the test needs no fixed figure for the bars.
 */
import { readFile } from "node:fs/promises";
import type { Locator } from "@playwright/test";
import { expect, test } from "./support/test";

/** The count at the end of "Total chats, 5 Mar: 21". */
const readCount = (description: string | null) => description?.split(": ").at(-1) ?? "";

async function exportCsv(card: Locator) {
  // Listening starts before the click, or a quick download could be missed; awaiting here would
  // block the click.
  const download = card.page().waitForEvent("download");
  await card.getByRole("button", { name: "Export CSV" }).click();
  const file = await download;
  return { name: file.suggestedFilename(), lines: (await readFile(await file.path(), "utf8")).split("\r\n") };
}

test("a bar and a heat map cell lead to exactly their chats, in another time zone too", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.reset({ history: true });
  await page.goto("reports/total-chats?timezone=Asia/Kolkata");
  const totals = page.getByRole("region", { name: "Total chats", exact: true });
  const archive = page.getByLabel("Archive list");
  // The anchors keep a count of 2 from matching "Chats 21".
  const expectChats = (count: string) => expect(archive.getByText(new RegExp(`^Chats? ${count}$`))).toBeVisible();

  const chart = totals.getByRole("slider");
  await chart.press("ArrowRight");
  const count = readCount(await chart.getAttribute("aria-valuetext"));
  const { name, lines } = await exportCsv(totals);
  expect(name).toMatch(/^total_chats_[\d-]{10}_[\d-]{10}\.csv$/);
  expect(lines[0]).toBe('"date","total_chats"');
  // `lines[0]` is the header, so one step to the right must land on the second data row. A value
  // ending in ": 21" has to appear there as `,"21"`.
  expect(lines[2]).toContain(`,"${count}"`);
  await chart.press("Enter");
  await expectChats(count);

  await page.goBack();
  await chart.hover({ position: { x: 40, y: 200 } });
  const firstCount = readCount(await chart.getAttribute("aria-valuetext"));
  await page.getByRole("link", { name: "View chats" }).click();
  await expectChats(firstCount);

  await page.goBack();
  const heatMap = page.getByRole("region", { name: "Heatmap" });
  expect((await exportCsv(heatMap)).lines).toHaveLength(25);
  // The name must end in "M: 2", so a cell with 12 chats doesn't match, and the archive can be
  // held to exactly 2.
  await heatMap.getByRole("button", { name: /M: 2$/ }).first().click();
  await expectChats("2");
});
