/*
 * Drives the total-chats report in a browser to check that its filters travel in the URL and
 * outlast sharing, back navigation, failed requests and saving as views. Each test builds up state
 * step by step on one page, so a later step depends on what earlier ones chose. Two tests open a
 * second page through openAs to see the same state as another teammate, and two make requests fail
 * through sandbox.setFaults. A fault without a count lasts until setFaults gets an empty object,
 * which has to happen before the step that should succeed.
 */
import type { Page } from "@playwright/test";
import { expect, Teammate, test } from "./support/test";

const REPORT = "reports/total-chats";

const chip = (page: Page, name: string) => page.getByRole("group", { name, exact: true });

/**
 * Returns right after Enter without waiting for the outcome, so that callers can expect either
 * success or an error. The exact match keeps the similarly named "Save view options" and "Save
 * view for Total chats" buttons out.
 */
async function saveView(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: "Save view", exact: true }).click();
  await page.getByLabel("Name", { exact: true }).fill(name);
  await page.keyboard.press("Enter");
}

test("a shared link restores range, comparison, time zone and filters", async ({ agentPage: nora, openAs }) => {
  // Reading the clipboard back further down needs this permission in Nora's own browser context.
  await nora.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await nora.goto(REPORT);
  await nora.getByRole("button", { name: "Last 7 days" }).click();
  await nora.getByRole("checkbox", { name: "Compare to" }).click();
  await nora.getByRole("option", { name: "Last 30 days" }).click();
  await expect(chip(nora, "Date range")).toContainText("Last 30 days vs");
  await nora.getByTestId("timezone-filter").click();
  await nora.getByPlaceholder("Search timezones").fill("Tokyo");
  await nora.getByRole("option", { name: /Tokyo/ }).click();
  await nora.getByTestId("filters-picker").click();
  await nora.getByRole("menuitemcheckbox", { name: "Teammate" }).click();
  await nora.getByRole("option", { name: "Tom Becker" }).click();
  await nora.keyboard.press("Escape");
  // Waiting for the filter to reach the URL ensures that the link copied below already carries it.
  await expect(nora).toHaveURL(/agent=tom/);
  // innerText reads once and doesn't retry, so it comes after the last change. Both Tom's page and
  // Nora's return are compared with it.
  const dates = await chip(nora, "Date range").innerText();
  await nora.getByRole("button", { name: "Copy link to this report" }).click();
  await expect(nora.getByText("Report link copied")).toBeVisible();

  const tom = await openAs(Teammate.Admin);
  // The evaluate call runs in Nora's page, so the link is the only thing that passes from her to
  // Tom.
  await tom.goto(await nora.evaluate(() => navigator.clipboard.readText()));
  await expect(chip(tom, "Date range")).toHaveText(dates);
  await expect(tom.getByTestId("timezone-filter")).toContainText("Tokyo");
  await expect(chip(tom, "Teammate")).toContainText("Tom Becker");

  // One step back undoes just the last change, the teammate filter. The date range chosen earlier
  // stays, as the final line confirms after a detour through the inbox.
  await nora.goBack();
  await expect(chip(nora, "Teammate")).toBeHidden();
  await nora.getByRole("link", { name: "Inbox" }).click();
  await expect(nora).toHaveURL(/inbox\//);
  await nora.getByRole("link", { name: "Reports" }).click();
  await expect(chip(nora, "Date range")).toHaveText(dates);
});

test("going back restores the time zone, which the next visit remembers", async ({ agentPage: page }) => {
  await page.goto(REPORT);
  const picker = page.getByTestId("timezone-filter");
  const before = await picker.innerText();
  await picker.click();
  await page.getByPlaceholder("Search timezones").fill("Tokyo");
  await page.getByRole("option", { name: /Tokyo/ }).click();
  await expect(picker).toContainText("Tokyo");
  await page.goBack();
  await expect(picker).toHaveText(before);
  // REPORT has no query, so Tokyo must come from a remembered choice, which going back has not
  // overwritten.
  await page.goto(REPORT);
  await expect(picker).toContainText("Tokyo");
});

test("a report whose refresh failed opens again once the service is back", async ({ agentPage: page, sandbox }) => {
  await page.goto(REPORT);
  const chart = page.getByRole("region", { name: "Total chats", exact: true }).getByRole("slider");
  // The chart has to appear once before the fault is set, so that the failure hits a refresh and
  // not the first load.
  await expect(chart).toBeVisible();
  await sandbox.setFaults({ fail: [{ match: "chats/total_chats", status: 400 }] });
  await page.getByRole("button", { name: "Estimate" }).click();
  await expect(page.getByRole("button", { name: "Reload" })).toBeVisible();
  await page.getByRole("link", { name: "Overview" }).click();
  await expect(page.getByRole("heading", { name: "Overview" })).toBeVisible();
  await sandbox.setFaults({});
  // The report must render while its refetch is still under way.
  await page.route("**/chats/total_chats", () => {});
  // The route handler above neither answers nor continues the request, so it stays pending and the
  // chart has to be drawn without its response.
  await page.goBack();
  await expect(chart).toBeVisible();
});

test("saved views survive a failed write, a second window and a failed report", async ({
  agentPage: page,
  openAs,
  sandbox,
}) => {
  const other = await openAs(Teammate.Owner);
  await other.goto(`${REPORT}?keyword=refund`);
  await page.goto(`${REPORT}?automation_level=manual`);
  await saveView(other, "Refunds");
  await expect(other.getByRole("heading", { name: "Refunds" })).toBeVisible();

  // With times set to 1 only the first matching request fails, so pressing save again works
  // without clearing the fault.
  await sandbox.setFaults({ fail: [{ match: "staging-report-views", status: 400, times: 1 }] });
  await saveView(page, " Manual ");
  // The dialog stays open with its filters after the failure, and the retry starts from it.
  await expect(page.getByRole("dialog")).toContainText("Automation level Manual");
  await expect(page.getByText("Couldn't save the view. Try again.")).toBeVisible();
  await page.getByRole("button", { name: "Save view for Total chats" }).click();
  await expect(page.getByRole("heading", { name: "Manual", exact: true })).toBeVisible();

  await sandbox.setFaults({ fail: [{ match: "total_chats", status: 400 }] });
  await page.reload();
  await expect(page.getByRole("button", { name: "Reload" })).toBeVisible();
  await sandbox.setFaults({});
  await page.getByRole("link", { name: "Refunds" }).click();
  await expect(chip(page, "Keyword")).toContainText("refund");

  // Clearing the filters makes the report differ from the saved view, which is when it can be
  // updated. Once the update is stored nothing differs, and the options button goes away.
  await page.getByRole("button", { name: "Clear All" }).click();
  await page.getByRole("button", { name: "Save view options" }).click();
  await page.getByRole("menuitem", { name: "Update current view" }).click();
  await page.getByRole("button", { name: "Save view", exact: true }).click();
  await expect(page.getByText("Report view updated.")).toBeVisible();
  await expect(page.getByRole("button", { name: "Save view options" })).toBeHidden();

  await page.getByRole("button", { name: "Total chats saved view actions" }).click();
  await page.getByRole("menuitem", { name: "Delete view" }).click();
  await page.getByRole("button", { name: "Delete view" }).click();
  // The pattern ends in $, so it also proves that no query is left after the deletion.
  await expect(page).toHaveURL(/total-chats$/);
  await expect(page.getByRole("link", { name: "Refunds" })).toBeHidden();

  // These are the filters of the "Manual" view saved above. The button is clicked directly, not
  // through saveView, because the duplicate is reported before a name is entered.
  await page.goto(`${REPORT}?automation_level=manual`);
  await page.getByRole("button", { name: "Save view", exact: true }).click();
  await expect(page.getByText("A view with these filters already exists.")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Manual", exact: true })).toBeVisible();
});
