/*
 * Runs through the life of an account: invitation, change of role, new password, second factor,
 * deletion and transfer of ownership. Changes are made in one window and often checked in another
 * that is not reloaded, so live updates are tested along the way. The steps build on each other
 * within a test, as when the second factor is set up with the password changed just before.
 */
import { readFile } from "node:fs/promises";
import { getCode } from "../sandbox/areas/accounts/one-time-codes";
import { expect, test } from "./support/test";

test("an invited teammate signs in as a member, and a new role reaches their open window", async ({
  agentPage: page,
  browser,
}) => {
  await page.goto("settings/teammates?modal=inviteTeammates&source=global-alert");
  await page.getByRole("textbox", { name: "Email addresses" }).fill("ada.lind@example.com");
  await page.getByRole("button", { name: "Send invitations" }).click();
  await page.getByRole("button", { name: "Done" }).click();
  await page.getByPlaceholder("Search teammates").fill("ada.lind");
  const row = page.getByRole("row", { name: /Ada Lind/ });
  await expect(row).toContainText("Invited");

  // A page made from the browser gets a context of its own, so Ada shares no cookies with the
  // agent's window and has to sign in herself.
  const ada = await browser.newPage();
  await ada.goto("settings/teammates");
  await ada.getByRole("button", { name: /Ada Lind/ }).click();
  await expect(ada.getByRole("button", { name: "Manage profile" })).toBeVisible();
  const invite = ada.getByRole("button", { name: "Invite teammates" });
  await expect(invite).toBeHidden();
  // The inviter's page has not been reloaded since the invitation, so the label must go away
  // through a live update when Ada signs in.
  await expect(row).not.toContainText("Invited");

  await row.getByRole("link").click();
  await page.getByRole("group", { name: "Ruxo App" }).getByText("Admin", { exact: true }).click();
  await page.getByRole("button", { name: "Save changes" }).click();
  // Ada's window stays as it was loaded. The button that was hidden from her as a member must
  // appear there once the role is saved.
  await expect(invite).toBeVisible();
  await expect(ada.getByRole("link", { name: "Spam" })).toBeVisible();
  await ada.close();
});

test("a new password logs out, and guards the second factor, whose secrets are stored nowhere", async ({
  agentPage: page,
  openAs,
  sandbox,
}) => {
  // The outer spaces belong to the password. They let the test tell whether they are kept, because
  // the trimmed text must later be refused.
  const password = " a long password ";
  await page.goto("inbox/chats/all");
  await page.getByRole("button", { name: "Open profile menu" }).click();
  await page.getByRole("menuitem", { name: /Nora Lindqvist/ }).click();
  await page.getByRole("button", { name: "Change password" }).click();
  await page.getByLabel("New password", { exact: true }).fill(password);
  await page.getByLabel("Confirm new password").fill(password);
  await page.keyboard.press("Enter");
  // Leaving the settings address is the sign that the change of password has ended the session.
  await expect(page).not.toHaveURL(/\/settings\/teammates/);

  const nora = await openAs("nora@birchandbloom.example");
  // Where several buttons share the exact name, the one latest in the document is clicked.
  const press = (name: string) => nora.getByRole("button", { name, exact: true }).last().click();
  await nora.goto("settings/teammates/me/edit");
  await press("Activate");
  // The trimmed password gets past this step and is refused only after the code has been sent,
  // which brings the password field back.
  await nora.getByPlaceholder("Enter password").fill(password.trim());
  await press("Continue");
  await press("Can't scan the QR code?");
  const secret = await nora.locator("code").innerText();
  // The code is computed from the secret on the page, in place of an authenticator app.
  await nora.getByLabel("Verification code").fill(getCode(secret));
  await press("Continue");
  await expect(nora.getByText("Failed to enable two-factor authentication. Wrong password provided.")).toBeVisible();
  await nora.getByPlaceholder("Enter password").fill(password);
  await press("Continue");
  await press("Continue");

  await expect(nora.getByText("Step 3 of 3")).toBeVisible();
  // Escape must not close the last step. The recovery codes are read right after it and would be
  // lost with the dialog.
  await nora.keyboard.press("Escape");
  const codes = await nora.getByRole("list", { name: "Recovery codes" }).getByRole("listitem").allInnerTexts();
  // Both run together so that the download is already awaited when the button is pressed.
  const [download] = await Promise.all([nora.waitForEvent("download"), press("Download")]);
  // The file must hold the same codes in the same order, one on each line. A line break at the end
  // would add an empty entry and fail the comparison.
  expect((await readFile(await download.path(), "utf8")).split(/\r?\n/)).toEqual(codes);
  await nora.getByText("I saved the recovery codes").click();
  await press("Done");
  await expect(nora.getByText("2FA is enabled for your account.")).toBeVisible();

  // Taken while the codes are still known to the test: both browser stores and the address, to
  // which the sandbox log is added.
  const stored = await nora.evaluate(() => JSON.stringify([localStorage, sessionStorage, location.href]));
  const traces = stored + JSON.stringify(await sandbox.getLog());
  // Filtering leaves the texts that were found, so a failure names them. The password is searched
  // for without its spaces, which finds it in trimmed and untrimmed form alike.
  expect([password.trim(), secret, ...codes].filter((text) => traces.includes(text))).toEqual([]);

  await press("Deactivate");
  await nora.getByPlaceholder("Enter password").fill(password);
  await press("Deactivate");
  await expect(nora.getByText("Two-factor authentication disabled")).toBeVisible();
});

test("the owner hands the organization over, and deletes a teammate from their page", async ({ agentPage: page }) => {
  await page.goto("settings/teammates?query=liam");
  await page.getByRole("link", { name: "Liam Murphy" }).click();
  await page.getByRole("button", { name: "Delete teammate" }).click();
  // The page and the dialog have a button of the same name, so the second click is limited to the
  // dialog.
  await page.getByRole("dialog").getByRole("button", { name: "Delete teammate" }).click();
  await expect(page.getByText("We couldn't find this person")).toBeVisible();

  await page.goto("settings/teammates/me/edit");
  await page.getByRole("button", { name: "Change organization owner" }).click();
  const change = page.getByRole("button", { name: "Change owner" });
  // The button stays disabled until a new owner has been selected.
  await expect(change).toBeDisabled();
  await page.getByRole("combobox", { name: "Select new owner" }).click();
  await page.getByRole("option", { name: /Tom Becker/ }).click();
  await change.click();
  await expect(page.getByText("Organization owner changed successfully.")).toBeVisible();
  await page.goto("settings/teammates?query=tom");
  await expect(page.getByRole("row", { name: /Tom Becker/ })).toContainText("Owner");
});
