/*
 * Publishes a campaign limited to certain pages, then visits the shop as a customer in a second
 * tab. One page must bring no greeting, and the targeted one must show it and let the visitor
 * reply.
 */
import { expect, test } from "./support/test";

test("a published campaign greets the visitor whom it targets, and starts a chat", async ({
  agentPage: page,
  context,
  origin,
}) => {
  await page.goto("customers/campaigns/add");
  await page.getByRole("textbox", { name: "Message" }).fill("Looking for a fern?");
  await page.getByRole("combobox", { name: "Pages" }).click();
  await page.getByRole("option", { name: "Show on specific pages" }).click();
  await page.getByRole("textbox", { name: "Page URL contains" }).fill("/ferns");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "Time on page: 13s" }).click();
  // With zero seconds the greeting needn't wait for the 13 set beforehand.
  await page.getByLabel("Time on page in seconds").fill("0");
  await page.getByRole("button", { name: "Save" }).click();
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page).toHaveURL(/campaigns\/ongoing$/);

  const shop = await context.newPage();
  async function visit(path: string) {
    await shop.goto(`${origin}/customer/shop`);
    await shop.getByLabel("First page").fill(path);
    // Listening starts before the click, since a quick response could otherwise be missed.
    const asked = shop.waitForResponse(/shop\/greeting/);
    await shop.getByRole("button", { name: "Enter the shop" }).click();
    return (await asked).json();
  }
  // "/pots" doesn't contain "/ferns", so the response holds no greeting.
  expect(await visit("/pots")).toEqual({});
  await visit("/ferns");
  await expect(shop.getByText("Looking for a fern?")).toBeVisible();
  await shop.getByRole("textbox", { name: "Write a message…" }).fill("Yes, for a dark hall");
  await shop.keyboard.press("Enter");
  await expect(shop.frameLocator("iframe").getByRole("grid", { name: "Chat messages" })).toContainText(
    "Yes, for a dark hall",
  );
});
