import { expect, test } from "./support/test";

test("the inbox opens at the list where the agent left it", async ({ agentPage: page }) => {
  for (const url of ["inbox", "inbox/"]) {
    await page.goto("inbox/chats/queued");
    await expect(page.getByRole("heading", { name: "Queued" }).first()).toBeVisible();
    await page.goto(url);
    await expect(page).toHaveURL(/\/app\/inbox\/chats\/queued$/);
  }
});
