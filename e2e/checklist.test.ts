/*
 * Follows the onboarding checklist in two workspaces, which the sandbox is reset to before the
 * page is opened. In the new one, the work is done in the dialogs that the steps lead to, and the
 * list has to notice it. In the moved one, the start page leads to the checklist until nothing is
 * left to do there, and to the inbox after that.
 */
import { expect, test } from "./support/test";

test("steps of the checklist tick themselves off once they are done", async ({ sandbox, agentPage: page }) => {
  await sandbox.reset({ workspace: "new" });
  await page.goto("onboarding/list");
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  const step = (name: RegExp) => page.getByRole("listitem").filter({ has: page.getByRole("button", { name }) });
  // A step may be ticked off some time after its work is done, hence a limit of 30 seconds in
  // place of the default.
  const done = (name: RegExp) => expect(step(name).getByLabel("Done")).toBeVisible({ timeout: 30_000 });

  await button("Invite your team").click();
  await button("Invite teammates").click();
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("Email addresses").fill("ada@birchandbloom.example");
  await dialog.getByRole("button", { name: "Send invitations" }).click();
  await dialog.getByRole("button", { name: "Done" }).click();
  await done(/Invite your team/);

  await button("Train AI Agent with knowledge").click();
  await button("Set up AI Agent").click();
  await button("Add knowledge incomplete").click();
  await button("Add website").click();
  await dialog.getByLabel("Website URL").fill("birchandbloom.example");
  await dialog.getByRole("button", { name: "Add website" }).click();
  await expect(dialog).toBeHidden();
  await page.getByTestId("onboarding-checklist-progress-pill").click();
  await expect(page.getByRole("heading", { name: "Getting started" })).toBeVisible();
  await done(/AI Agent/);
  await expect(page.getByTestId("onboarding-checklist-progress-pill")).toContainText("(2/6)");
});

test("a migrated workspace opens on its welcome page until its checklist is complete", async ({
  sandbox,
  agentPage: page,
}) => {
  await sandbox.reset({ workspace: "moved" });
  await page.goto("?source=email");
  await expect(page).toHaveURL(/onboarding\/list\?source=email$/);
  const postpone = page.getByRole("button", { name: "I'll do it later" });
  await postpone.click();
  // The page and the dialog both have a button of this name, so the same locator is applied again
  // within the dialog.
  await page.getByRole("dialog", { name: "Install the app later?" }).locator(postpone).click();
  await page.getByRole("button", { name: "Try AI Agent" }).click();
  await expect(page.getByRole("button", { name: "You’re all set" })).toBeVisible();
  // This is the start address that led to the checklist above. With the last step done, it has to
  // lead to the inbox.
  await page.goto("");
  await expect(page).toHaveURL(/inbox\/chats\/all/);
});
