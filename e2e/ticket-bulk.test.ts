/*
 * Takes a handful of tickets through bulk work in the table: filter, priority, merge, spam and
 * deletion. The tickets share the word zeppelin, which serves as the search term and keeps the
 * sandbox's other tickets out of the counts. The order matters, since the merge closes one ticket
 * and the block decides where a later mail lands.
 */
import { expect, test } from "./support/test";

test("an agent filters the table, changes tickets together, merges two, and gets rid of spam", async ({
  agentPage: page,
  sandbox,
}) => {
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  // The name matches any part of the row, so "is late" is enough to find "Zeppelin kit is late".
  const row = (subject: string) => page.getByRole("row", { name: subject });
  // Clicks the items in the given order, so the entry of a submenu must come after the one that
  // opens it.
  async function chooseFromMenu(subject: string, ...items: (string | RegExp)[]) {
    await row(subject).hover();
    await row(subject).getByRole("button", { name: "More actions" }).click();
    for (const name of items) await page.getByRole("menuitem", { name }).click();
  }
  const customer = "sofia.almeida@example.com";
  await sandbox.startTicket({ from: customer, subject: "Zeppelin kit is late", text: "Where is it?" });
  const reminder = await sandbox.startTicket({ from: customer, subject: "Zeppelin kit, again", text: "Any news?" });
  await sandbox.startTicket({ from: "offers@example.com", subject: "Cheap zeppelins", text: "Zeppelin sale!" });

  await page.setViewportSize({ width: 1600, height: 900 });
  await page.goto("inbox/tickets/all");
  await button("Show list options").click();
  await page.getByRole("menuitemcheckbox", { name: "Table layout" }).click();
  await button("Open ticket filters menu").click();
  await page.getByTestId("status").click();
  await page.getByRole("option", { name: "Open" }).click();
  await page.keyboard.press("Escape");
  await page.getByLabel("Search tickets").fill("zeppelin");
  // The count shows that filter and search have taken effect before rows are ticked.
  await expect(page.getByText("3 tickets", { exact: true })).toBeVisible();

  for (const subject of ["is late", "again"]) await row(subject).getByRole("checkbox").check();
  await button("Set priority").click();
  await page.getByRole("menuitemcheckbox", { name: "Urgent" }).click();
  await button("Apply").click();
  await expect(page.getByText("2 tickets were updated.")).toBeVisible();
  // After a reload the priorities come from the sandbox and not from what the page remembered.
  // Exactly two rows may show Urgent, so the third ticket was left alone.
  await page.reload();
  await expect(page.getByRole("row").filter({ hasText: "Urgent" })).toHaveCount(2);

  await chooseFromMenu("is late", /Merge/);
  await page.getByRole("dialog").getByRole("checkbox", { name: "Select Zeppelin kit, again" }).check();
  await button("Continue").click();
  await button("Merge tickets").click();
  await expect(row("is late").getByTestId("ticket-subject-cell-merged-icon")).toBeVisible();
  // The ticket whose menu was used survives the merge. The selected one is closed and so drops out
  // of a list filtered by Open.
  await expect(row("again")).toBeHidden();
  expect(await sandbox.getTicket(reminder.ticket_id)).toMatchObject({ status: "closed" });

  // The anchors are needed because a plain "Move to" would also match "Move to Spam".
  await chooseFromMenu("Cheap zeppelins", /^Move to$/, "Move to Spam");
  await button("Move and block").click();
  await expect(row("Cheap zeppelins")).toBeHidden();
  // Polled, since the row may vanish before the request to block the sender has arrived.
  await expect.poll(() => sandbox.getPayloads("/blockedEmails")).toContainEqual({ email: "offers@example.com" });
  // A second mail from the blocked address must go straight to spam. With the one moved by hand
  // that makes the 2 tickets expected there.
  await sandbox.startTicket({ from: "offers@example.com", subject: "More zeppelins", text: "Zeppelin sale!" });

  await page.goto("inbox/tickets/spam?query=zeppelin");
  await expect(page.getByText("2 tickets", { exact: true })).toBeVisible();
  await page.getByRole("checkbox", { name: /^Select all/ }).check();
  await button("Delete forever").click();
  // The confirming button differs from the first by its question mark alone, which exact matching
  // tells apart.
  await button("Delete forever?").click();
  await expect(page.getByText("2 tickets were deleted.")).toBeVisible();
  await expect(page.getByText("No matching tickets found")).toBeVisible();
});
