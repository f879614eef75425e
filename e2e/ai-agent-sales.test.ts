/*
 * Connects a store from an AI agent's Sales page, then returns there to check that the store is
 * listed and that the widget's instructions can be opened again.
 */
import { idFrom } from "../sandbox/core/ids";
import { expect, test } from "./support/test";

test.use({ environment: "labs" });

test("a new store is connected to an AI agent, which recommends its products", async ({ agentPage: page }) => {
  // Names match as substrings by default, so without exact "Connect" would also fit "Connect
  // widget", and a click fails when two elements match.
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  await page.goto(`ai-agents/${idFrom("AI agent Willow")}/overview`);
  await page.getByRole("link", { name: "Sales" }).click();
  await page.getByRole("combobox", { name: "Store" }).click();
  await page.getByText("Connect new store").click();
  await page.getByLabel("Website address").fill("shop.seeds.example");
  await button("Continue").click();
  await button("Connect").click();
  await button("Allow").click();
  await expect(page.getByRole("heading", { name: "Add the widget to shop.seeds.example" })).toBeVisible();

  await page.getByRole("link", { name: "Sales" }).click();
  await expect(page.getByText("Store connected · shop.seeds.example")).toBeVisible();
  await expect(page.getByText("2 of 4 active")).toBeVisible();
  await button("Connect widget").click();
  await expect(page.getByRole("heading", { name: "Add the widget to shop.seeds.example" })).toBeVisible();
});
