/*
 * Leads a migrated business through the dialog that covers its screens: installing the Shopify
 * app, refused once and then allowed, and adding the widget in the store's own tab.
 */
import { expect, test } from "./support/test";

test("a migrated business installs the new Shopify app, then adds the widget to its store", async ({
  agentPage: page,
  sandbox,
}) => {
  // The fixture has already made a workspace; this replaces it before the page first loads.
  await sandbox.reset({ workspace: "moved" });
  await page.goto("customers/real-time/all");
  const screen = page.getByRole("dialog", { name: "Migrate your Quintaro integration to Ruxo" });
  const install = screen.getByRole("button", { name: "Install Shopify app" });
  await install.click();
  await page.getByRole("button", { name: "Deny" }).click();
  await expect(page.getByText("Couldn't connect your account. Try again.")).toBeVisible();
  await install.click();
  await page.getByRole("button", { name: "Allow" }).click();

  await expect(screen.getByRole("heading")).toHaveText("Your customers can’t start a chat");
  // The store opens as a new page of the context, and waiting has to begin before the click.
  const opened = page.context().waitForEvent("page");
  await screen.getByRole("button", { name: "Add widget" }).click();
  const store = await opened;
  await store.getByRole("button", { name: "Save" }).click();
  await store.getByRole("link", { name: "birchandbloom.example" }).click();
  await expect(screen).toBeHidden();
  await expect(page).toHaveURL(/\/inbox\/[^?]*$/);
});
