/*
 * Creates an AI agent through the dialog, then changes its tone and picture on the profile. The
 * page is reloaded before the checks, so that they read what was stored and not what the page
 * still held.
 */
import { expect, test } from "./support/test";

test("a new AI agent keeps its name, picture and tone", async ({ agentPage: page }) => {
  await page.goto("inbox/chats/all");
  await page.getByRole("button", { name: "Create", exact: true }).click();
  await page.getByRole("menuitem", { name: /^Create AI Agent Answer/ }).click();
  const dialog = page.getByRole("dialog", { name: "Create new AI Agent" });
  await dialog.getByRole("button", { name: "Scale support" }).click();
  await dialog.getByRole("button", { name: "Next" }).click();
  await dialog.getByRole("textbox", { name: "Name" }).fill("Moss");
  await dialog.getByRole("button", { name: "Create AI Agent" }).click();
  await expect(page.getByText("AI Agent created.")).toBeVisible();

  await page.getByRole("link", { name: "Profile" }).click();
  // A locator is resolved anew at each use, so this one also serves the checks after the reload.
  const profile = page.getByRole("region", { name: "AI Agent profile" });
  await profile.getByRole("button", { name: /^Tone of voice/ }).click();
  await page.getByRole("menuitemcheckbox", { name: "Direct" }).click();
  await profile.getByRole("button", { name: "Edit avatar" }).click();
  await page.getByRole("menuitem", { name: "Choose from gallery" }).click();
  // Counting starts at zero, so this is the third picture, which is later expected as avatar-03.
  await page.getByRole("radio").nth(2).check();
  await page.getByRole("button", { name: "Save picture" }).click();
  // Without this wait, the reload could cut off the save.
  await expect(page.getByText("Profile picture saved")).toBeVisible();

  await page.reload();
  await expect(profile.getByText("Moss", { exact: true })).toBeVisible();
  await expect(profile.getByRole("button", { name: /^Tone of voice/ })).toContainText("Direct");
  await expect(profile.getByRole("button", { name: "Edit avatar" }).getByRole("presentation")).toHaveAttribute(
    "src",
    /avatars\/avatar-03/,
  );
  await expect(profile.getByText(/^You're a calm, reliable support agent/)).toBeVisible();
});
