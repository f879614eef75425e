/*
 * Follows a sign-in from a deep link through the accounts page and back, then the logout, and
 * checks what a refused token leads to. The first test starts from a page without tokens, the
 * second from a signed-in one.
 */
import { expect, test } from "./support/test";

test("an agent signs in on the accounts page, returns to where they were going, and logs out", async ({
  page,
  sandbox,
}) => {
  await sandbox.getLog();
  await page.goto("inbox/chats/queued");
  await expect(page).toHaveURL(/services\/accounts/);
  await page.getByRole("button").first().click();
  await expect(page).toHaveURL(/\/app\/inbox\/chats\/queued/);
  await expect(page.getByRole("heading", { name: "Queued" }).first()).toBeVisible();

  // Another website may have led here, so the page asks.
  await page.goto("auth/signout");
  await page.getByRole("link", { name: "Stay logged in" }).click();
  await expect(page).toHaveURL(/\/app\/inbox/);
  await page.goto("auth/signout");
  await page.getByRole("button", { name: "Log out" }).click();
  await expect(page).toHaveURL(/keep-on-chatting-with-customers/);
  // Arriving at the accounts page again proves that the session has ended, not just that the page
  // has changed.
  await page.goto("inbox");
  await expect(page).toHaveURL(/services\/accounts/);
});

test("a refused token leads to a new sign-in, not to an error", async ({ agentPage, sandbox }) => {
  await sandbox.setFaults({ fail: [{ match: "list_chats", status: 401 }] });
  await agentPage.goto("inbox/chats/all");
  await expect(agentPage).toHaveURL(/services\/accounts/);
});
