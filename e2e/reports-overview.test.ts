/*
 * Compares what the reports area shows with what lies behind it. The first test rearranges the
 * overview, then reads figures from it and follows their links to the reports, which must show the
 * same numbers. The second submits the export form and reads the result back from the sandbox.
 * Figures are read before the click that leaves their page, since they can't be read afterwards.
 */
import type { Page } from "@playwright/test";
import type { SentExport } from "../sandbox/areas/reports/exports/exports.state";
import { expect, test } from "./support/test";

/**
 * Leaves closing the list to the caller, which is why Escape follows the choice of recipients.
 */
async function pick(page: Page, field: string, option: string) {
  await page.getByRole("combobox", { name: field }).click();
  await page.getByRole("option", { name: option }).click();
}

test("the overview keeps its layout, and its figures are those of the reports behind it", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.reset({ history: true });
  await page.goto("reports");
  await page.getByRole("button", { name: "Close banner" }).click();
  await page.getByRole("button", { name: "Last 30 days" }).click();

  const sections = page.locator("section[aria-label] h2");
  // Clicking the headings folds these sections. After the reload they are looked up with expanded:
  // false, which shows that the folding was kept too.
  for (const name of ["General", "AI Agent", "Leads"]) await sections.getByRole("button", { name }).click();
  await page.getByRole("region", { name: "Leads" }).getByRole("button", { name: "Drag to reorder" }).hover();
  // Measured after the hover, because hovering may scroll and the box is relative to the viewport.
  // The mouse button then goes down wherever the hover left the pointer.
  const target = await page.getByRole("region", { name: "General" }).boundingBox();
  await page.mouse.down();
  await page.mouse.move(target?.x ?? 0, target?.y ?? 0, { steps: 10 });
  await page.mouse.up();
  const order = ["Leads", "General", "AI Agent", "Chats", "Tickets"];
  await expect(sections).toHaveText(order);
  // The new order is on screen before it is stored, so the log is polled until a request carries
  // it. Reloading earlier could lose the change.
  const isSaved = async () => JSON.stringify(await sandbox.getLog()).includes('"order":["leads"');
  await expect.poll(isSaved).toBe(true);

  await page.reload();
  await expect(sections).toHaveText(order);
  await expect(page.getByText("Watch your business")).toBeHidden();
  await page.getByRole("button", { name: "General", expanded: false }).click();
  const chats = page.getByRole("link", { name: /^Chats \d+/ });
  // Takes the first run of digits, so "Chats 42" gives "42". The link's pattern demands a number,
  // so reading it waits until the figure is there.
  const count = (await chats.innerText()).match(/\d+/)?.[0];
  await chats.click();
  const total = page.getByRole("region", { name: "Total chats", exact: true }).getByTestId("chart-legend");
  await expect(total).toHaveText(String(count));

  await page.goBack();
  await page.getByRole("button", { name: "AI Agent", expanded: false }).click();
  const resolutions = page.getByRole("link", { name: /^AI resolution rate/ });
  const rate = (await resolutions.innerText()).match(/[\d.]+%/)?.[0];
  await resolutions.click();
  await expect(page.getByTestId("chart-legend").first()).toContainText(`Resolution rate ${rate}`);

  await page.goto("reports/metrics-breakdown");
  await page.getByRole("button", { name: "Week" }).click();
  // A dash in the third header shows that the columns now span date ranges, so the figure below is
  // a weekly one.
  await expect(page.getByRole("columnheader").nth(2)).toContainText("–");
  const figure = page.getByRole("row", { name: "Manual chats" }).getByRole("link").nth(2);
  const manualChats = await figure.innerText();
  await figure.click();
  // A locator is resolved anew on each use, so the one defined for the overview also works on this
  // page.
  await expect(total).toHaveText(manualChats);
});

test("a report is sent once, and another is scheduled", async ({ agentPage: page, sandbox }) => {
  await page.goto("reports/exports/send");
  await pick(page, "Content", "Tickets");
  await pick(page, "Recipients", "Tom Becker");
  await page.keyboard.press("Escape");
  await page.getByRole("option", { name: "Last 365 days" }).click();
  await page.getByRole("button", { name: "Send report", exact: true }).click();
  await expect(page.getByText("at most 6 months")).toBeVisible();
  await page.getByRole("option", { name: "Last 90 days" }).click();
  await page.getByRole("button", { name: "Send report", exact: true }).click();
  await expect(page.getByText("Report sent.")).toBeVisible();
  // The array must match in length, so a single entry proves that the refused 365-day attempt sent
  // nothing. The pattern wants a quoted header line, then CRLF and the start of a data row.
  expect(await sandbox.call<SentExport[]>("GET", "exports")).toMatchObject([
    { to: ["tom.becker@birchandbloom.example"], content: expect.stringMatching(/^"id","created_at".*\r\n"/) },
  ]);

  await page.getByText("Recurring report", { exact: true }).click();
  await pick(page, "Repeats", "every month");
  await page.getByRole("button", { name: "Schedule report" }).click();
  await expect(page.getByText("already exists")).toBeVisible();
  // Changing only the interval is enough for the schedule to count as a new one.
  await pick(page, "Repeats", "Every day");
  await page.getByRole("button", { name: "Schedule report" }).click();
  await expect(page.getByRole("heading", { name: "Recurring reports (4)" })).toBeVisible();
});
