/*
 * Takes one campaign through its life with two pages at once: the agent's page creates, publishes,
 * deactivates and deletes it, while a second page plays the shop's visitor. `visit` ties the two
 * together, since it returns the name of the greeting that the shop was told to show, so that a
 * change made by the agent is checked by its effect on a visitor. The order of the steps matters,
 * because the figures in the report come from the visits made before it.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

const NAME = "Help finish the checkout";
const TITLE = "Trouble paying? We're right here.";

/** Enters the sandbox's shop as a new visitor. */
async function visit(page: Page, path: string) {
  await page.goto("/customer/shop");
  await page.getByLabel("First page").fill(path);
  // The wait starts before the click, because a response that came before anybody listened would
  // be missed. A result of undefined means that the check was answered without a greeting.
  const checked = page.waitForResponse("**/customer/shop/greeting?*");
  await page.getByRole("button", { name: "Enter the shop" }).click();
  return (await (await checked).json()).greeting?.name;
}

test("a template becomes a campaign that matching visitors see, until it is stopped and deleted", async ({
  agentPage: page,
  sandbox,
  browser,
  origin,
}) => {
  const shop = await browser.newPage({ baseURL: origin });
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  const card = page.getByRole("group", { name: `Edit campaign: ${NAME}` });
  async function act(action: string) {
    await button(`More actions for ${NAME}`).click();
    await page.getByRole("menuitem", { name: action }).click();
  }

  await page.goto("customers");
  await page.getByRole("link", { name: /^All campaigns/ }).click();
  await button("New campaign").click();
  await page.getByRole("menuitem", { name: "General" }).click();
  await button("Follow up on an ad click").click();
  await button("Change template").click();
  await page.getByRole("tab", { name: "Sales" }).click();
  await button(NAME).click();
  await expect(page.getByRole("heading", { name: NAME, level: 1 })).toBeVisible();

  await page.getByRole("region", { name: "Campaign message" }).getByRole("textbox").first().fill(TITLE);
  await button("Time on page: 30s").click();
  await page.getByRole("dialog").getByRole("spinbutton").first().fill("0");
  await page.getByRole("dialog").getByRole("button", { name: "Save" }).click();
  // Editing the template must send nothing. The double click on "Publish" must then lead to a
  // single request, which is counted after the redirect.
  expect(await sandbox.getPayloads("create_greeting")).toEqual([]);
  await button("Publish").dblclick();
  await expect(page).toHaveURL(/campaigns\/ongoing$/);
  await expect(card).toContainText(TITLE);
  expect(await sandbox.getPayloads("create_greeting")).toHaveLength(1);

  expect(await visit(shop, "/plants")).toBeUndefined();
  expect(await visit(shop, "/checkout")).toBe(NAME);
  await expect(shop.getByText(TITLE)).toBeVisible();
  expect(await visit(shop, "/checkout")).toBe(NAME);
  await shop.getByRole("button", { name: "Payment problem" }).click();
  const { frame: widget } = widgetOf(shop);
  await widget.getByRole("textbox", { name: "Name" }).fill("Ada Quill");
  await widget.getByRole("button", { name: "Next", exact: true }).click();
  await widget.getByRole("button", { name: "Start the chat" }).click();
  await expect(widget.getByRole("textbox", { name: "Write a message…" })).toBeFocused();

  await page.getByRole("link", { name: /^All campaigns/ }).click();
  await card.hover();
  // The two visits to /checkout are the displays and the press on "Payment problem" is the
  // interaction, and 1 of 2 gives 50%. The visit to /plants showed nothing and so doesn't count.
  await expect(card.getByRole("button", { name: "View campaign report" })).toHaveText(
    "Conversion50%Displays2Interactions1",
  );

  await act("Deactivate");
  await expect(card).toContainText("Inactive");
  expect(await visit(shop, "/checkout")).toBeUndefined();

  await act("Delete");
  await button("Delete campaign").click();
  await expect(page.getByText("Campaign deleted")).toBeVisible();
  await page.reload();
  // Another campaign is awaited first, since the deleted card would also be hidden while the list
  // is still loading.
  await expect(page.getByRole("group", { name: "Edit campaign: Plant doctor" })).toBeVisible();
  await expect(card).toBeHidden();
  await shop.close();
});
