import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("an agent sends a canned response, an emoji and a form by keyboard alone", async ({
  agentPage: page,
  sandbox,
}) => {
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "I'd like to return my fern" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  const box = page.getByRole("region", { name: "Message editor" });
  await expect(box.getByRole("textbox")).toBeFocused();

  await page.keyboard.type("#hell");
  await expect(page.getByRole("list", { name: "Responses" })).toBeVisible();
  await page.keyboard.press("Enter");
  await page.keyboard.type(":waving");
  await expect(page.getByRole("option", { name: "waving_hand" })).toBeVisible();
  await page.keyboard.press("Enter");
  await page.keyboard.type(" /");
  await expect(page.getByRole("option", { name: "Add form" })).toBeEnabled();
  for (const key of ["ArrowDown", "ArrowDown", "ArrowRight"]) await page.keyboard.press(key);
  await expect(page.getByRole("option", { name: "Return request" })).toHaveAttribute("aria-selected", "true");
  await page.keyboard.press("Enter");
  await expect(box.getByText("Return request")).toBeVisible();
  await page.keyboard.press("Enter");

  await expect(box.getByText("Return request")).toBeHidden();
  const { messages } = await sandbox.getChat(chatId);
  expect(messages.map(({ text }) => text)).toContain("Hi Ada Lind! How can I help you today? 👋 ");
});
