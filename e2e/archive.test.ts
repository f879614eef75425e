/*
 * Builds a filtered search as one teammate and opens its address as another, whose profile shares
 * nothing with the first but the URL. Both then save the search as a shared view, and a third
 * teammate checks that the two views exist side by side.
 */
import type { Page } from "@playwright/test";
import { expect, Teammate, test } from "./support/test";

async function addFilter(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: "Show filters" }).click();
  await page.getByRole("menuitemcheckbox", { name, exact: true }).click();
}

async function saveSharedView(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await page.getByLabel("Name", { exact: true }).fill(name);
  // The switch is found without a name, so this relies on the page having just one.
  await page.getByRole("switch").click();
  await page.getByRole("button", { name: "Save view" }).click();
  // Waiting for the heading makes the next save start after this one is done.
  await expect(page.getByRole("heading", { name })).toBeVisible();
}

test("a search with filters is restored by its URL in another profile, and can be shared as a view", async ({
  agentPage: nora,
  openAs,
}) => {
  await nora.goto("inbox/chats/all");
  await nora.getByRole("link", { name: "Archive" }).click();
  await expect(nora.getByRole("button", { name: "Reopen" })).toBeVisible();
  await addFilter(nora, "Teammate");
  await nora.getByRole("option", { name: "Tom Becker" }).click();
  await nora.keyboard.press("Escape");
  await nora.getByPlaceholder("Search chats").fill("carrier");
  await expect(nora.getByText("Chat 1", { exact: true })).toBeVisible();
  await nora.getByRole("button", { name: "Chat with Paul Richter" }).click();
  await expect(nora.getByRole("heading", { name: "Paul Richter and Tom Becker" })).toBeVisible();

  const tom = await openAs(Teammate.Admin);
  await tom.goto(nora.url());
  await expect(tom.getByPlaceholder("Search chats")).toHaveValue("carrier");
  // Nobody chose the 30 days above: the archive applies that range by itself, beside the
  // teammate's filter.
  await expect(tom.getByRole("region", { name: "Applied filters" })).toContainText(/Last 30 days.*Tom Becker/);
  await expect(tom.getByText("Chat 1", { exact: true })).toBeVisible();
  await expect(tom.getByTestId("chat-feed").locator("mark")).toHaveText("carrier");

  // Tom's page hasn't seen Nora's view when it writes the shared entry.
  await saveSharedView(nora, "From Nora");
  await saveSharedView(tom, "From Tom");
  const agent = await openAs(Teammate.Agent);
  // Cuts off what follows the view's own part of the path: "views/a1/chats/7" becomes "views/a1".
  await agent.goto(tom.url().replace(/(views\/[^/]+).*/, "$1"));
  // Nora's view is reached from Tom's, so his later save has not overwritten hers.
  await agent.getByRole("link", { name: "From Nora" }).click();
  await expect(agent.getByRole("heading", { name: "From Nora" })).toBeVisible();
  await expect(agent.getByRole("link", { name: "Missed chats" })).toBeVisible();
  // A missing button counts as hidden too, so this check comes after the view has been drawn.
  await expect(agent.getByRole("button", { name: "Manage view actions" })).toBeHidden();
});
