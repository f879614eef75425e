/*
 * Builds a skill from one sentence and answers what the builder asks on the way: a choice of tag,
 * a Slack connection and an HTTP request. The questions come one after another, so each answer has
 * to be given before the next can be found. The finished skill is then looked up in the playbook.
 */
import { expect, test } from "./support/test";

const IDEA = "Tag tickets about refunds, post them to Slack and call our own system";

test("a sentence becomes a skill, with a choice, a connection and a request on the way", async ({
  agentPage: page,
}) => {
  await page.goto("playbook/generate?from=/playbook");
  await page.getByRole("textbox", { name: "Describe your skill" }).fill(IDEA);
  await page.keyboard.press("Enter");

  await page.getByRole("combobox").click();
  await page.getByRole("option", { name: "refund" }).click();
  await page.getByRole("button", { name: "Confirm" }).click();

  const connect = page.getByRole("button", { name: "Connect", exact: true });
  // Both start together so that the popup can't open unnoticed; the first result is the new
  // window, the second only the click's.
  const openProvider = async () => (await Promise.all([page.waitForEvent("popup"), connect.click()]))[0];
  // A closed window loses nothing.
  const closed = await openProvider();
  await closed.getByRole("button", { name: "Allow" }).waitFor();
  await closed.close();
  const provider = await openProvider();
  await provider.getByRole("button", { name: "Allow" }).click();

  const log = page.getByRole("log");
  await expect(log.getByText("Slack is connected")).toBeVisible();

  await log.getByRole("textbox", { name: "URL" }).click();
  await page.keyboard.type("https://api.example.com/orders");
  await log.getByRole("button", { name: "Continue" }).click();
  await log.getByRole("button", { name: "Test and Continue" }).click();
  await log.getByRole("button", { name: "Save", exact: true }).click();
  await expect(log.getByLabel("HTTP task saved")).toBeVisible();

  const steps = page.getByRole("region", { name: "Preview" }).getByRole("button");
  // A list of patterns demands exactly three steps, in this order.
  await expect(steps).toHaveText([/Add tags/, /Slack/, /HTTP/]);
  await log.getByRole("button", { name: "Save and activate" }).click();

  await expect(page).toHaveURL(/\/playbook$/);
  // The sentence itself names the skill, and a count of 1 rules out a duplicate.
  await expect(page.getByText(IDEA)).toHaveCount(1);
});
