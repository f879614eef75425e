/*
 * Drives the inbox in a browser with the sandbox behind it: the sandbox starts a ticket, the
 * keyboard runs a skill on it, and the reloaded page and the sandbox's own record of the ticket
 * must then agree.
 */
import { expect, test } from "./support/test";

test("a skill started from the keyboard answers the ticket, and stays in its history", async ({
  agentPage: page,
  sandbox,
}) => {
  const { ticket_id } = await sandbox.startTicket({
    from: "ada@mail.example",
    name: "Ada",
    text: "Where is my refund?",
  });
  await page.goto(`inbox/tickets/all/${ticket_id}`);
  await page.getByTestId("message-box").click();
  await page.keyboard.press("ControlOrMeta+;");
  await expect(page.getByRole("menuitem", { name: "Confirm a refund" })).toBeFocused();
  await page.keyboard.press("ArrowRight");
  await page.getByRole("button", { name: "Run skill" }).press("Enter");
  await expect(page.getByText("Skill completed.")).toBeVisible();

  // A reload drops what the page held in memory, so the skill's name has to come back from the
  // stored history.
  await page.reload();
  await expect(page.getByText("Confirm a refund")).toBeVisible();
  expect(await sandbox.getTicket(ticket_id)).toMatchObject({
    status: "solved",
    received: [{ text: expect.stringContaining("Your refund") }],
  });
});
