/*
 * Follows two dialogs on a new workspace: a reminder that stays away after "Maybe later", even
 * across reloads, and Gmail's confirmation, which must still appear after that dismissal.
 */
import { expect, test } from "./support/test";

test.use({ hasReminders: true });

test("a stalled workspace is reminded once a session, and of Gmail's confirmation whenever it comes", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.reset({ workspace: "new" });
  // The confirmation opens in a new page, so the route is set on the context; one on this page
  // wouldn't catch it.
  await page.context().route("https://mail-settings.google.com/**", (route) => route.fulfill({ body: "Confirmed" }));
  await page.goto("customers/real-time/all");
  const reminder = page.getByRole("dialog", { name: "Customers can't reach you yet" });
  await reminder.getByRole("button", { name: "Maybe later" }).click();
  await expect(reminder).toBeHidden();
  await page.reload();

  await sandbox.call("POST", "forwarding-request", {});
  const opened = page.context().waitForEvent("page");
  await page.getByRole("button", { name: "Confirm address" }).click();
  await (await opened).close();
  await page.reload();
  const verification = page.getByRole("dialog", { name: "Turn on forwarding in Gmail" });
  // The step is reached after a reload, so the progress doesn't live in the page alone.
  await expect(verification.getByRole("group")).toHaveText("2/2");
  await expect(reminder).toBeHidden();
  await verification.getByRole("button", { name: "Continue to testing" }).click();
  await expect(page).toHaveURL(/settings\/email\/forwarding-addresses$/);
  await expect(page.getByRole("dialog")).toContainText("Set up email forwarding");
  await expect(verification).toBeHidden();
});
