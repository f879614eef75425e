import { expect, test } from "./support/test";

test("a sentence becomes a skill, with one choice and one connection on the way", async ({ agentPage: page }) => {
  await page.goto("playbook/generate?from=/playbook");
  await page
    .getByRole("textbox", { name: "Describe your skill" })
    .fill("Tag tickets about refunds and post them to Slack");
  await page.keyboard.press("Enter");

  await page.getByRole("combobox").click();
  await page.getByRole("option", { name: "refund" }).click();
  await page.getByRole("button", { name: "Confirm" }).click();

  const connect = page.getByRole("button", { name: "Connect", exact: true });
  const openProvider = async () => (await Promise.all([page.waitForEvent("popup"), connect.click()]))[0];
  // A closed window loses nothing.
  const closed = await openProvider();
  await closed.getByRole("button", { name: "Allow" }).waitFor();
  await closed.close();
  const provider = await openProvider();
  await provider.getByRole("button", { name: "Allow" }).click();

  const log = page.getByRole("log");
  await expect(log.getByText("Slack is connected")).toBeVisible();
  await expect(page.getByRole("region", { name: "Preview" }).getByRole("button")).toHaveText([/Add tags/, /Slack/]);
  await log.getByRole("button", { name: "Save and activate" }).click();

  await expect(page).toHaveURL(/\/playbook$/);
  await expect(page.getByText("Tag tickets about refunds and post them to Slack")).toHaveCount(1);
});
