/*
 * Teaches an AI agent in two ways, with an article and with the answer to a question from its
 * knowledge gaps, and reads both back from its list of sources. The agent's id is computed with
 * the sandbox's own function, so the pages can be opened without looking it up.
 */
import { idFrom } from "../sandbox/core/ids";
import { expect, test } from "./support/test";

const FERN = idFrom("AI agent Fern");

test("an AI agent learns an article, and the answer to a question that it couldn't answer", async ({
  agentPage: page,
}) => {
  await page.goto(`ai-agents/${FERN}/knowledge`);
  await page.getByRole("button", { name: "New source" }).click();
  await page.getByRole("menuitem", { name: "Article" }).click();
  await page.getByRole("textbox", { name: "Title" }).fill("Events");
  await page.getByRole("textbox", { name: "Article editor" }).click();
  await page.keyboard.type("We rent plants for events, from ten plants on.");
  await page.getByRole("button", { name: "Save" }).click();
  const row = page.getByRole("row", { name: /Events/ });
  await expect(row).toBeVisible();
  // The service takes a moment to learn it.
  await expect(async () => {
    await page.reload();
    await expect(row).toBeVisible();
    // The short timeout gives up quickly on an outdated row, so that the next try can reload.
    await expect(row).not.toContainText("Adding article", { timeout: 1000 });
  }).toPass();

  await page.goto(`ai-agents/${FERN}/knowledge-gaps`);
  await page.getByText("Do you ship to Japan?", { exact: true }).click();
  // Typing goes to whatever has the focus, so the editor must have it before the first key.
  await expect(page.getByRole("textbox", { name: "Article editor" })).toBeFocused();
  await page.keyboard.type("Yes, within two weeks.");
  await page.getByRole("button", { name: "Save and train" }).click();
  await expect(page.getByRole("button", { name: "Answered" })).toHaveAttribute("aria-pressed", "true");
  await page.getByText("Do you ship to Japan?", { exact: true }).click();
  await expect(page.getByRole("textbox", { name: "Article editor" })).toHaveText("Yes, within two weeks.");
  // The saved answer is listed under its own kind of source, apart from the article.
  await page.goto(`ai-agents/${FERN}/knowledge?source=faq`);
  await expect(page.getByRole("row", { name: /Do you ship to Japan/ })).toBeVisible();
});
