/*
 * Teaches an AI agent twice, first by an article written in advance and then by an answer to a
 * question it failed, and checks in the playground that it uses both. Learning takes time, so both
 * questions about new knowledge are asked repeatedly until the answer shows up. The question
 * without an answer has to be asked before its gap can be opened and filled.
 */
import { idFrom } from "../sandbox/core/ids";
import { expect, test } from "./support/test";

/**
 * The URL needs the id before any page has shown it, so it is derived from a text by the sandbox's
 * own function.
 */
const FERN = idFrom("AI agent Fern");

test("an AI agent answers from a new article and names it, and a question that it can't answer is a gap until somebody does", async ({
  agentPage: page,
}) => {
  await page.goto(`ai-agents/${FERN}/knowledge/articles/new`);
  await page.getByRole("textbox", { name: "Title" }).fill("Workshops");
  await page.getByRole("textbox", { name: "Article editor" }).click();
  await page.keyboard.type("Our terrarium workshops take place every Friday evening.");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("row", { name: /Workshops/ })).toBeVisible();
  await page.getByRole("link", { name: "Playground" }).click();

  const chat = page.getByRole("region", { name: "Playground chat" });
  const details = page.getByRole("region", { name: "Playground details" });
  const answer = chat.getByText("Our terrarium workshops take place every Friday evening.");
  // Filling the text box also focuses it, which is why Enter can go to the page's keyboard.
  async function ask(question: string) {
    await chat.getByRole("textbox").fill(question);
    await page.keyboard.press("Enter");
  }
  await expect(chat.getByText(/I'm Fern/)).toBeVisible();
  // The service takes a moment to learn the article.
  await expect(async () => {
    // An answer already given doesn't change, so every attempt asks again. Its wait of 3 seconds,
    // instead of the usual 20, keeps an attempt that came too early short.
    await ask("When do the terrarium workshops take place?");
    await expect(answer).toBeVisible({ timeout: 3000 });
  }).toPass();
  await details.getByRole("button", { name: "Workshops", exact: true }).click();
  await expect(page.getByRole("textbox", { name: "Article editor" })).toContainText("every Friday evening");
  await page.getByRole("button", { name: "Close source" }).click();

  const question = "Do you ship to Japan?";
  await ask(question);
  await expect(details.getByText("AI Agent didn't use any sources.")).toBeVisible();
  const scenarios = page.getByRole("region", { name: "Testing scenarios" });
  await scenarios.getByRole("button", { name: "Knowledge gaps" }).click();
  await scenarios.getByRole("button", { name: `More options for ${question}` }).click();
  await page.getByRole("menuitem", { name: "Add answer" }).click();
  // The keyboard types into whatever has the focus, so the editor must have it before the next
  // line.
  await expect(page.getByRole("textbox", { name: "Article editor" })).toBeFocused();
  await page.keyboard.type("Yes, with golden glue.");
  await page.getByRole("button", { name: "Save and train" }).click();
  await expect(page.getByRole("button", { name: "Answered" })).toHaveAttribute("aria-pressed", "true");
  await page.getByRole("button", { name: "Close knowledge gaps" }).click();

  await expect(scenarios.getByRole("button", { name: "Knowledge gaps" })).toHaveAttribute("aria-pressed", "true");
  // Another gap that is still listed proves that the list has been rendered. Without it, the count
  // of zero below would also hold for a list that is still empty.
  await expect(scenarios.getByText("Do you rent plants for events?")).toBeVisible();
  // The search stays within the scenarios, because the chat still shows the question.
  await expect(scenarios.getByText(question)).toHaveCount(0);
  await expect(async () => {
    await ask(question);
    await expect(chat.getByText("Yes, with golden glue.")).toBeVisible({ timeout: 3000 });
  }).toPass();
});
