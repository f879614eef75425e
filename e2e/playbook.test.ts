/*
 * Takes a playbook draft from editing to publication, runs it on a new ticket and follows the
 * ticket's thread to the run. The editor and the view of the run sit in an iframe, while the tabs,
 * the switch and the inbox belong to the page around it. The steps build on one another: the text
 * typed into the draft is what the thread has to show later.
 */
import { expect, test } from "./support/test";

test("a draft is published from the playbook and runs on a ticket, whose thread leads to the run", async ({
  agentPage: page,
  sandbox,
}) => {
  const name = "Apologize for a late parcel";
  // A frame locator is resolved anew at each use, so this one serves both the editor in the
  // playbook and the run that the inbox opens.
  const creator = page.frameLocator("iframe[title='Application iframe content']");
  await page.goto("playbook");
  await page.getByRole("tab", { name: "Drafts" }).click();
  await page.getByRole("button", { name: `Open ${name}` }).click();
  await creator.getByLabel("Message").fill("Your parcel is late, and we're sorry.");
  // What was entered needn't be saved first, neither for another tab nor to be published.
  await creator.getByRole("button", { name: "Details" }).click();
  await creator.getByRole("button", { name: "Steps" }).click();
  await expect(creator.getByLabel("Message")).toHaveValue("Your parcel is late, and we're sorry.");
  await creator.getByRole("button", { name: "Publish" }).click();
  await creator.getByRole("button", { name: "Publish skill" }).click();
  await expect(creator.getByText("Published, active")).toBeVisible();
  await creator.getByRole("button", { name: "Back" }).click();
  await expect(page.getByRole("switch", { name: `${name} is active` })).toBeChecked();

  const ticket = await sandbox.startTicket({ from: "ada@mail.example", subject: "Parcel", text: "Where is it?" });
  await page.goto(`inbox/tickets/all/${ticket.short_id}`);
  await page.getByRole("button", { name: "Run a skill" }).click();
  await page.getByRole("menuitem", { name }).click();
  await page.getByRole("button", { name: "Run skill" }).click();
  const thread = page.getByRole("log", { name: "Conversation" });
  await expect(thread).toContainText("Your parcel is late, and we're sorry.");
  await page.keyboard.press("Escape");
  await thread.getByRole("button", { name: "View run" }).click();
  await expect(creator.getByText("Run: Succeeded")).toBeVisible();
  await creator.getByRole("button", { name: "Back" }).click();
  await expect(thread).toContainText("Skill completed");
  // The thread shows the message and the notice of completion, but the customer must have got one
  // message and no second copy.
  expect((await sandbox.getTicket(ticket.ticket_id)).received).toHaveLength(1);
});
