/*
 * Sets up a discount skill and asks the same question in the test chat twice, with the skill on
 * and then off. Only the first answer may contain the code.
 */
import { idFrom } from "../sandbox/core/ids";
import { expect, test } from "./support/test";

test("an AI agent offers a discount in the test chat while that skill is on", async ({ agentPage: page }) => {
  await page.goto(`ai-agents/${idFrom("AI agent Fern")}/skills`);
  const skill = page.getByRole("switch", { name: "Activate Offer discount code" });
  // The skill can't be switched on before it has a code; saving the dialog turns it on without
  // another click.
  await expect(skill).toBeDisabled();
  await page.getByRole("button", { name: "Offer discount code" }).click();
  const dialog = page.getByRole("dialog", { name: "Offer discount code" });
  await dialog.getByRole("textbox", { name: "Discount code" }).fill("FROND15");
  await dialog.getByRole("textbox", { name: "Discount description" }).fill("15% off every fern");
  await dialog.getByRole("button", { name: "Save changes" }).click();
  await expect(skill).toBeChecked();

  const chat = page.getByRole("textbox", { name: "Write a message" });
  const offers = page.getByText(/FROND15/);
  async function ask(): Promise<void> {
    await chat.fill("Do you have a coupon?");
    await page.keyboard.press("Enter");
  }
  await ask();
  await expect(offers).toHaveCount(1);
  await skill.click();
  await expect(page.getByText("Skill disabled.")).toBeVisible();
  await ask();
  await expect(page.getByText("I'm not sure about that.")).toBeVisible();
  // The first offer stays in the chat, so the count remains 1. It is read after the other answer
  // has arrived, since it would pass too early before that.
  await expect(offers).toHaveCount(1);
});
